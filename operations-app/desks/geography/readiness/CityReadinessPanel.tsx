import { useQueryClient } from '@tanstack/react-query';
import { Badge, Button, InlineAlert, LoadingSkeleton, Stack } from '@vemora/ui';
import { type ReadinessItem, reviewCityReadinessItem } from '../../../api/geography/geography';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { type Decision, useDecision } from '../../../desk-kit/decide/useDecision';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { cityReadiness } from '../queries';
import { itemLines, itemTitle, readinessMark, readinessSummary } from './readinessWords';

const NOT_LOADED = 'Could not load the launch checklist.';

/** What a city needs before it may open, with the confirmations that only a person can give. */
export function CityReadinessPanel({ cityId }: { cityId: string }) {
  const queries = useQueryClient();
  const checklist = cityReadiness(cityId);
  const review = useDecision({
    read: checklist,
    see: ({ items }, { key }: ReadinessItem) => items.find((item) => item.key === key),
    send: ({ choice: { key } }) =>
      answeredRecord(queries, checklist, () => reviewCityReadinessItem(cityId, key)),
    of: ({ choice: { key, label } }) => ({ id: key, name: label }),
    done: (_, { choice: { label } }) => `${label} is confirmed for this city.`,
    failed: 'Could not record the review.',
  });
  return (
    <DeskRead
      of={useRead(checklist)}
      refusal={NOT_LOADED}
      skeleton={<LoadingSkeleton label="Loading checklist" />}
      isEmpty={(readiness) => !readiness}
      empty={{ title: NOT_LOADED, tone: 'alert' }}
      compact
    >
      {(readiness) => (
        <Stack gap={3}>
          <InlineAlert tone={readiness.ready ? 'info' : 'alert'}>
            {readinessSummary(readiness)}
          </InlineAlert>
          <RecordList of={readiness.items} rowKey="key">
            {(item) => <Item of={item} review={review} />}
          </RecordList>
          <DecisionDialog
            of={review}
            words={({ label }) => ({
              title: `Confirm ${label} for ${readiness.city.name}?`,
              body: 'You confirm the current configuration is correct for this city. Your name and the time are recorded; any later change to it needs a new confirmation.',
            })}
          />
        </Stack>
      )}
    </DeskRead>
  );
}

interface ItemProps {
  of: ReadinessItem;
  review: Decision<unknown, ReadinessItem>;
}

function Item({ of: item, review }: ItemProps) {
  const { hasScreen, linkOnTop } = useAppNavigation();
  const { params } = usePlace('Geography');
  const { state, setup, reviewable } = item;
  const { label, tone } = readinessMark(state);
  const screen = state === 'READY' ? undefined : setup?.screen;
  return (
    <ListEntry>
      <RecordLine
        title={itemTitle(item)}
        mark={<Badge tone={tone}>{label}</Badge>}
        lines={[
          ...itemLines(item),
          screen && !hasScreen(screen) && `This app has no screen "${screen}".`,
        ]}
        actions={
          <>
            {hasScreen(screen) && (
              <Button
                variant="secondary"
                size="sm"
                // Another tab of this desk shows the same city.
                {...linkOnTop(screen, {
                  ...(screen === 'Geography' && params),
                  tab: setup?.tab ?? undefined,
                })}
              >
                Set up
              </Button>
            )}
            {reviewable && state === 'NEEDS_REVIEW' && (
              <Button size="sm" disabled={review.busy} onPress={() => review.open(item)}>
                Confirm for this city
              </Button>
            )}
          </>
        }
      />
      <Outcome of={review} about={item.key} />
    </ListEntry>
  );
}
