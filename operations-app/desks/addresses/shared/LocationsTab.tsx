import { Badge, ChoiceButtons, Section } from '@vemora/ui';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { OpenButton } from '../../../desk-kit/layout/OpenButton';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { fallbackOrDoubt } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode } from '../../../desk-kit/words';
import { LocationDetails } from '../locationReview/LocationDetails';
import {
  doneWords,
  failureOf,
  type LocationDecision,
  sendDecision,
} from '../locationReview/locationDecisions';
import { REVIEW_STATUSES, whereWords } from '../locationReview/locationWords';
import { locationSubmissions } from '../queries';

const ABOUT =
  'Field submissions are not trusted until someone other than the submitter reviews them. Reject and merge need a note.';

const DECIDED: readonly string[] = ['REJECTED', 'MERGED'];

/** The places that field workers mapped, until somebody else has reviewed them, and what follows. */
export function LocationsTab() {
  const queue = useQueue(usePlace('Geography'), { record: 'placeId' });
  const status = knownChoice(REVIEW_STATUSES, queue.params.status) ?? 'SUBMITTED';
  const { selected } = queue;
  const read = locationSubmissions(status, queue.page);
  const locations = useRead(read);
  const note = useForm({ note: '' }, { of: selected, once: true });
  const decide = useDecision({
    form: asAtPress(note),
    read,
    see: ({ rows }, { id }: LocationDecision) => {
      const place = rows.find((one) => one.field_mapping_entry_id === id);
      return (
        place && {
          version: place.version,
          state: place.lifecycle ?? place.review_status,
          possible_duplicates: place.possible_duplicates,
        }
      );
    },
    of: ({ choice: { id, name } }) => ({ id, name }),
    done: (_, { choice }) => doneWords(choice),
    send: ({ choice, seen }) => sendDecision(choice, seen.version),
    failed: (error, { choice }) => fallbackOrDoubt(failureOf(choice))(error),
    refresh: ['geo-locations', 'geography-overview'],
  });
  return (
    <Section title="Location review" description={ABOUT}>
      <ChoiceButtons
        label="Review status"
        options={REVIEW_STATUSES}
        value={status}
        disabled={decide.busy}
        onValueChange={(chosen) => queue.filter({ status: chosen })}
      />
      <DeskRead of={locations} compact errorTitle="Could not load location reviews.">
        {({ rows, total, page_size, duplicate_radius_m }) => (
          <RecordList
            of={rows}
            rowKey="field_mapping_entry_id"
            pager={{
              of: queue,
              total,
              pageSize: page_size,
              stepsBack: true,
              nextVariant: 'primary',
              disabled: locations.isFetching || decide.busy,
            }}
            empty={{ icon: 'location', title: 'Nothing here.' }}
          >
            {(place) => {
              const id = place.field_mapping_entry_id;
              const open = id === selected;
              return (
                <ListEntry>
                  <RecordLine
                    title={place.name}
                    mark={<Badge>{place.feature_type}</Badge>}
                    lines={[whereWords(place)]}
                    actions={
                      <OpenButton
                        disabled={decide.busy}
                        onPress={() => {
                          decide.clear();
                          if (open) queue.close();
                          else queue.select(id);
                        }}
                      >
                        {open ? 'Close details' : 'Review location'}
                      </OpenButton>
                    }
                  />
                  {open && (
                    <LocationDetails
                      of={place}
                      radius={duplicate_radius_m}
                      note={DECIDED.includes(status) ? undefined : note.field('note')}
                      busy={decide.busy}
                      onDecide={decide.open}
                    />
                  )}
                  <Outcome of={decide} about={id} />
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
      <DecisionDialog
        of={decide}
        words={({ action, name, note: reason, into }) => ({
          title: `${lowerCode(action)}: ${name}?`,
          body: [into && `Merge into ${into.name}.`, reason].filter(Boolean).join(' '),
          confirmLabel: 'Confirm decision',
        })}
        changed="The location changed. Open it again."
        onDone={queue.close}
      />
    </Section>
  );
}
