import { Button, ChoiceButtons, Row, SearchField, Select } from '@vemora/ui';
import { View } from 'react-native';
import { PartOfScreen } from '../../../desk-kit/layout/inSight';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { useDeskStack } from '../../../desk-kit/layout/useDeskStack';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { partnerIn, partnerKey } from '../openPartner';
import { PartnerProfile } from '../profile/PartnerProfile';
import { PartnerCounts } from './PartnerCounts';
import { PartnerList } from './PartnerList';
import { type allowedKinds, choiceIn, FILTERS } from './partnerKinds';

type Kinds = ReturnType<typeof allowedKinds>;

interface Props {
  /** The one that shows. */
  kind: Kinds[number];
  /** All that the worker may see. */
  kinds: Kinds;
  /** Screens that are switched off for the worker are false. */
  screens: Readonly<Record<string, boolean>>;
}

/** The list of one kind of partners, and the partner that is open. */
export function Registry({ kind: { value: kind, ...words }, kinds, screens }: Props) {
  const place = usePlace('Partners');
  const { change } = place;
  // The letters count as they are typed. An open merchant stays open beside the search.
  const queue = useQueue(place, { pauseMs: 0, least: 1, keepsBlanks: true });
  const { linkTo } = useAppNavigation();
  const named = partnerIn(queue.params.partner);
  const open = named?.kind === kind ? named : undefined;
  const key = open && partnerKey(open);
  // A merchant's profile stands above the list, every other one in its place.
  const showsList = !open || kind === 'merchants';
  const choice = choiceIn(kind, queue.params);
  const { queueRef, detailRef, onLayout } = useDeskStack(key, Number.POSITIVE_INFINITY);

  return (
    <>
      <PartnerCounts kind={kind} shown={showsList} />
      {showsList && (
        <>
          <Row wrap justify="space-between">
            <View style={{ flexShrink: 1 }}>
              <ChoiceButtons
                label="Kind of partner"
                options={kinds}
                value={kind}
                onValueChange={(next) =>
                  change({
                    kind: next,
                    page: undefined,
                    q: undefined,
                    status: undefined,
                    type: undefined,
                    partner: undefined,
                    tab: undefined,
                  })
                }
              />
            </View>
            {words.identities && (
              <Row wrap gap={2} style={{ flexShrink: 1 }}>
                <Button size="sm" {...linkTo('Applications', { kind: words.applications })}>
                  Review applications
                </Button>
                <Button
                  variant="secondary"
                  size="sm"
                  {...linkTo('RiderIdentity', { who: words.identities })}
                >
                  Check identities
                </Button>
                {kind === 'nodes' && screens.StationDelivery !== false && (
                  <Button
                    variant="secondary"
                    size="sm"
                    {...linkTo('StationDelivery', { tab: 'transit' })}
                  >
                    Parcels on the way
                  </Button>
                )}
              </Row>
            )}
          </Row>
          <Row wrap align="flex-end">
            <SearchField
              {...words.search}
              value={queue.search.text}
              onChangeText={queue.search.change}
              onSubmit={queue.search.submit}
              style={{ flexGrow: 1, flexBasis: 260 }}
            />
            {FILTERS[kind].map(({ of, label, options }) => (
              <View key={of} style={{ flexGrow: 1, flexBasis: 160, maxWidth: 260 }}>
                <Select
                  label={label}
                  options={options}
                  value={choice[of]}
                  onValueChange={(next) =>
                    change({ [of]: next === 'ALL' ? undefined : next, page: undefined })
                  }
                />
              </View>
            ))}
          </Row>
        </>
      )}
      {open && (
        <View ref={detailRef} onLayout={onLayout} style={{ gap: 16 }}>
          <PartnerProfile
            key={key}
            open={open}
            tab={queue.params.tab}
            onTab={(tab) => change({ tab })}
            onClose={() =>
              // A copied link may name only the partner.
              change({ kind: queue.params.kind ?? kind, partner: undefined, tab: undefined })
            }
            screens={screens}
          />
        </View>
      )}
      <View ref={queueRef} style={{ gap: 16 }}>
        <KeptWhileHidden shown={showsList}>
          {/* Also a list that shows below its open partner is read again after it. */}
          <PartOfScreen shown={!open}>
            <PartnerList
              kind={kind}
              choice={choice}
              paging={queue}
              linkTo={(partner) => place.linkTo({ partner: partnerKey(partner), tab: undefined })}
            />
          </PartOfScreen>
        </KeptWhileHidden>
      </View>
    </>
  );
}
