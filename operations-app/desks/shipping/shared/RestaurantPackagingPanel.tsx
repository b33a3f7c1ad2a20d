import {
  Button,
  Card,
  Grid,
  Row,
  Section,
  Select,
  SendOnEnter,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import type { StillSo } from '../../../api/request';
import {
  type PackagingEstimate,
  type PackagingProfile,
  saveRestaurantPackaging,
} from '../../../api/shipping/restaurantPackaging';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';
import { restaurantPackaging } from '../queries';
import { ChosenArchetype } from '../restaurantPackaging/ChosenArchetype';
import { PackagingDraftForm } from '../restaurantPackaging/PackagingDraftForm';
import {
  originWords,
  type PackagingDraft,
  packagingPayload,
  packedWords,
  profileSignature,
} from '../restaurantPackaging/packagingRules';
import { SHOWS_PACKED_SIZES } from './showsPackedSizes';

const ABOUT =
  'Manage restaurant-wide and cuisine-specific estimates. Explicit merchant measurements and higher-priority ORVEL values still win. These defaults are planning estimates, not verified physical measurements. Changes follow City Manager approval; the approving city is not a restriction on the category-wide value.';

const ALL_RESTAURANTS = 'restaurants';
const FAILED = 'Restaurant packaging request failed.';

const LOADING = (
  <ThemedText variant="bodySmall" tone="muted">
    Loading current approved estimates...
  </ThemedText>
);

interface OpenDraft {
  /** Sets one opening apart from the next. */
  turn: number;
  /** As it was when the draft was opened. */
  profile: PackagingProfile;
  start: PackagingEstimate;
}

/** Whether an answer still has the profile that a draft was opened on. */
const stillHas = (profiles: readonly PackagingProfile[], profile: PackagingProfile): boolean =>
  profiles.some(
    (one) => one.key === profile.key && profileSignature(one) === profileSignature(profile),
  );

/** How heavy and large packed restaurant orders are taken to be, for all of them or one cuisine. */
export function RestaurantPackagingPanel() {
  const [typed, setTyped] = useState(ALL_RESTAURANTS);
  const [categoryId, setCategoryId] = useState(ALL_RESTAURANTS);
  const [cityId, setCityId] = useState('');
  const [chosenKey, setChosenKey] = useState('');
  const [draft, setDraft] = useState<OpenDraft>();
  const packaging = useRead(restaurantPackaging(categoryId));
  const save = useWrite({
    // A draft that isn't about the estimate on the screen can't be handed in.
    restsOn: {
      ...asSeen(restaurantPackaging(categoryId), ({ profiles: all }) =>
        all.filter(({ key }) => key === chosenKey).map(profileSignature),
      ),
      changed:
        'The effective estimate changed. Refresh, reopen this archetype and review your changes.',
    },
    send: async (values: PackagingDraft, { still }: Sending<StillSo>) =>
      saveRestaurantPackaging(categoryId, chosenKey, packagingPayload(values, cityId), still),
    done: savedOrSubmitted({
      saved:
        'Request accepted. Refresh the effective profile to confirm the current approved estimate.',
      submitted:
        'Submitted to the City Manager. The current estimate remains in force until approval.',
    }),
    failed: messageOr(FAILED),
    refresh: SHOWS_PACKED_SIZES,
    // Mostly it was refused because the estimate has changed.
    refreshAlways: true,
  });

  const wanted = typed.trim();
  const otherTyped = wanted !== categoryId;
  const profiles = currentAnswer(packaging)?.profiles;
  const chosen = packaging.data?.profiles.find(({ key }) => key === chosenKey);
  const held = otherTyped || !profiles || packaging.isFetching || save.busy;

  const choose = (key: string) => {
    save.clear();
    setChosenKey(key);
    setDraft(undefined);
  };
  const load = (id: string) => {
    choose('');
    if (id === categoryId) packaging.refetch();
    else setCategoryId(id);
  };
  const openDraft = (profile: PackagingProfile, start: PackagingEstimate) => {
    save.clear();
    setDraft((now) => ({ turn: (now?.turn ?? 0) + 1, profile, start }));
  };

  return (
    <Card>
      <Section title="Restaurant packaging (ORVEL)" description={ABOUT}>
        <SendOnEnter onSend={wanted && !save.busy ? () => load(wanted) : undefined}>
          <TextInput
            label="Restaurant category or cuisine id"
            autoCapitalize="none"
            autoCorrect={false}
            value={typed}
            onChangeText={setTyped}
          />
        </SendOnEnter>
        <Row wrap gap={2}>
          <Button
            variant="secondary"
            size="sm"
            disabled={!wanted || save.busy}
            onPress={() => load(wanted)}
          >
            Load category
          </Button>
          <Button
            variant="secondary"
            size="sm"
            disabled={save.busy}
            onPress={() => {
              setTyped(ALL_RESTAURANTS);
              load(ALL_RESTAURANTS);
            }}
          >
            All restaurants
          </Button>
          <Button
            variant="secondary"
            size="sm"
            disabled={packaging.isFetching || save.busy}
            onPress={() => packaging.refetch()}
          >
            Refresh approved values
          </Button>
        </Row>
        {otherTyped && (
          <ThemedText variant="bodySmall" tone="muted">
            Load the typed category before editing. The current table still belongs to the loaded
            category.
          </ThemedText>
        )}
        {packaging.isRefetching && LOADING}
        <DeskRead of={packaging} compact errorTitle={FAILED} staleTitle={FAILED} skeleton={LOADING}>
          {(answer) => (
            <>
              <ThemedText variant="subheading">
                {`${answer.category.name} (${answer.category.category_id}) | ${answer.profiles.length} archetypes`}
              </ThemedText>
              <Grid minColumnWidth={290} maxColumns={3} gap={2}>
                {answer.profiles.map((profile) => (
                  <ThemedText key={profile.key} variant="bodySmall">
                    {`${profile.effective.label}: ${packedWords(profile.effective)}\n`}
                    <ThemedText variant="caption" tone="muted">
                      {originWords(profile)}
                    </ThemedText>
                  </ThemedText>
                ))}
              </Grid>
              <Select
                label="Packaging archetype to edit"
                options={[
                  { value: '', label: 'Choose an archetype' },
                  ...answer.profiles.map(({ key, effective }) => ({
                    value: key,
                    label: effective.label,
                  })),
                ]}
                value={chosenKey}
                disabled={save.busy}
                onValueChange={choose}
              />
            </>
          )}
        </DeskRead>
        {chosen && (
          <ChosenArchetype
            of={chosen}
            disabled={held}
            onEdit={(start) => openDraft(chosen, start)}
          />
        )}
        {draft && (
          <PackagingDraftForm
            key={draft.turn}
            about={`${categoryId} / ${draft.profile.effective.label}`}
            start={draft.start}
            city={{ value: cityId, onChangeText: setCityId }}
            stale={
              packaging.data !== undefined && !stillHas(packaging.data.profiles, draft.profile)
            }
            held={held}
            save={save}
            onClose={() => setDraft(undefined)}
          />
        )}
        <Outcome of={save} tone="success" />
      </Section>
    </Card>
  );
}
