import { Button, Card, Grid, Section, Select, TextInput } from '@vemora/ui';
import {
  closePlacementRateCard,
  type PlacementPricing,
  type PlacementRateCard,
  type PlacementSurface,
  setPlacementRateCard,
} from '../../../api/promotions/paidPlacements';
import type { StillSo } from '../../../api/request';
import { amountText, needed, whole } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { placementRateCards } from '../queries';
import { cardWords } from './placementWords';

const ABOUT =
  'No card = not on sale there. A city card overrides the all-cities card. Max boost is the most places a sponsored result can move up among results the customer already sees. Merchants see and accept these terms before buying; a new card applies to new purchases only.';

const SURFACES = [
  { value: 'CATALOGUE', label: 'Catalogue and category results' },
  { value: 'ASSISTANT', label: 'Assistant suggestions' },
] as const;
const PRICINGS = [
  { value: 'FIXED_DAILY', label: 'Fixed price per day' },
  { value: 'PER_CLICK', label: 'Per click, up to a budget' },
] as const;

const NEW_CARD = {
  surface: 'CATALOGUE' as PlacementSurface,
  city: '',
  pricing: 'FIXED_DAILY' as PlacementPricing,
  rate: '',
  boost: '2',
  perList: '2',
  minBudget: '',
};
const KINDS = { rate: needed(amountText), boost: whole, perList: whole, minBudget: amountText };

/** The terms under which placements are sold. */
export function RateCards() {
  const cards = useRead(placementRateCards);
  const form = useForm(NEW_CARD, { kinds: KINDS, once: true });
  const { surface, pricing } = form.values;
  const perClick = pricing === 'PER_CLICK';
  const budget = perClick ? (['minBudget'] as const) : [];
  const save = useWrite({
    form: {
      ...form,
      // A least budget that doesn't show holds nothing up.
      complete: form.has('rate') && form.canRead('boost', 'perList', ...budget),
    },
    // Those that the new one may replace.
    restsOn: asSeen(placementRateCards, (listed) =>
      listed.filter((card) => card.surface === surface),
    ),
    send: (_, { still }) =>
      setPlacementRateCard(
        {
          surface,
          cityId: form.toSend('city', null),
          pricingModel: pricing,
          rate: form.toSend('rate'),
          maxBoostPositions: form.toSend('boost', 0),
          maxSponsoredPerResult: form.toSend('perList', 0),
          minBudget: perClick ? form.toSend('minBudget', null) : null,
        },
        still,
      ),
    done: 'The rate card is saved.',
    refresh: ['placement-rate-cards'],
  });
  const stop = useWrite<unknown, PlacementRateCard, StillSo>({
    of: (card) => ({ id: card.rate_card_id, name: cardWords(card) }),
    restsOn: asSeen(placementRateCards, (listed, { rate_card_id: id }) =>
      listed.find((card) => card.rate_card_id === id),
    ),
    send: ({ rate_card_id }, { still }) => closePlacementRateCard(rate_card_id, still),
    // The card leaves the list.
    done: null,
    refresh: ['placement-rate-cards'],
    refreshAlways: true,
  });
  return (
    <Card>
      <Section title="Rate cards" description={ABOUT}>
        <DeskRead of={cards} compact errorTitle="Could not load the rate cards.">
          {(list) => (
            <RecordList of={list} rowKey="rate_card_id" empty={{ title: 'No rate cards.' }}>
              {(card) => (
                <ListEntry>
                  <RecordLine
                    title={cardWords(card)}
                    actions={
                      <Button
                        size="sm"
                        variant="secondary"
                        disabled={stop.busy}
                        onPress={() => stop.run(card)}
                      >
                        Stop selling
                      </Button>
                    }
                  />
                </ListEntry>
              )}
            </RecordList>
          )}
        </DeskRead>
        <SendForm
          of={{ busy: save.busy, form: save.form }}
          label="Save rate card"
          onSend={save.run}
        >
          <Grid minColumnWidth={270} maxColumns={3} gap={2} style={{ alignItems: 'flex-end' }}>
            <Select label="Surface" options={SURFACES} {...form.choice('surface')} />
            <TextInput
              label="City id (empty = all cities)"
              autoCapitalize="none"
              {...form.field('city')}
            />
            <Select label="Charging model" options={PRICINGS} {...form.choice('pricing')} />
            <TextInput label="Rate (UGX)" {...form.field('rate')} />
            <TextInput label="Max boost (places)" {...form.field('boost')} />
            <TextInput label="Max sponsored per list" {...form.field('perList')} />
            {perClick && (
              <TextInput label="Minimum budget (optional)" {...form.field('minBudget')} />
            )}
          </Grid>
        </SendForm>
        <Outcome of={[save, stop]} />
      </Section>
    </Card>
  );
}
