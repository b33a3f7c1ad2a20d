import { Button, Row, ThemedText } from '@vemora/ui';
import type { Departure, MissedDispatch } from '../../../api/marketplaceTrust/scheduledTransport';
import { path } from '../../../api/request';
import { capitals } from '../../../desk-kit/form/kinds';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { ToolFields } from '../../../desk-kit/tools/ToolFields';
import { always, asTyped, type ToolAction } from '../../../desk-kit/tools/tool';
import { useToolForm } from '../../../desk-kit/tools/useToolForm';
import { type Tools, toolsFor } from '../../../desk-kit/tools/useTools';
import { joined, serviceMinute } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { nextDepartures, transportExceptions } from './queries';

interface Props {
  of: MissedDispatch;
  /** The reasons that it may have. */
  reasonCodes: readonly string[];
  /** What saves a reason, and what books: neither waits for the other. */
  reasons: Tools;
  bookings: Tools;
  /** Whether the next departures are shown. */
  open: boolean;
  onOpen: (open: boolean) => void;
}

const KINDS = { reasonCode: capitals };

const MISSED = asSeen(transportExceptions, ({ missed_dispatches }, id: string) =>
  missed_dispatches.find((one) => one.missed_dispatch_id === id),
);

const saveReason = ({ missed_dispatch_id, version }: MissedDispatch): ToolAction => ({
  label: 'Save reason',
  needs: ['reasonCode'],
  path: path`/operations/missed-dispatches/${missed_dispatch_id}/reason`,
  known: 'versioned',
  body: {
    reasonCode: asTyped('reasonCode'),
    reasonDetails: asTyped('reasonDetails'),
    version: always(version),
  },
});

export function MissedDispatchEntry(props: Props) {
  const { of: dispatch, reasonCodes, reasons, bookings, open, onOpen } = props;
  const id = dispatch.missed_dispatch_id;
  const record = { id, name: dispatch.pudo_name ?? 'Pudo' };
  const form = useToolForm(KINDS, { of: record });
  form.restsOn(transportExceptions);
  const next = dispatch.status === 'OPEN' && (
    <Button variant="secondary" aria-expanded={open} onPress={() => onOpen(!open)}>
      Next departures
    </Button>
  );
  return (
    <ListEntry>
      <ThemedText variant="bodySmall" selectable>
        {joined(
          dispatch.pudo_name ?? 'Pudo',
          `scheduled ${serviceMinute(dispatch.scheduled_departure_at)}`,
          dispatch.status,
          `reason ${dispatch.reason_code ?? 'not recorded'}`,
        )}
      </ThemedText>
      {dispatch.reason_needed ? (
        <ToolFields
          told={id}
          of={{ ...toolsFor(reasons, record, MISSED), form, ids: `${reasons.ids}${id}-` }}
          fields={{
            reasonCode: `Reason code (${reasonCodes.join(', ')})`,
            reasonDetails: 'Details (required for OTHER)',
          }}
          actions={[saveReason(dispatch)]}
          beside={next}
        />
      ) : (
        next && <Row>{next}</Row>
      )}
      {open && (
        <NextDepartures
          of={dispatch}
          tools={toolsFor(bookings, record, MISSED)}
          onBooked={() => onOpen(false)}
        />
      )}
      {/* Their fields and buttons go with a success. */}
      <Outcome of={[reasons, bookings]} about={id} />
    </ListEntry>
  );
}

/** Two departures at the same minute are told apart by their schedules. */
function bookLabel(departure: Departure, all: readonly Departure[]): string {
  const minute = serviceMinute(departure.planned_departure_at);
  const isAlone =
    all.filter((one) => serviceMinute(one.planned_departure_at) === minute).length === 1;
  return `Book ${minute}${isAlone ? '' : ` ${departure.schedule_id}`} (${departure.free_slots} free)`;
}

const bookOnto = (
  missedId: string,
  departure: Departure,
  all: readonly Departure[],
): ToolAction => ({
  label: bookLabel(departure, all),
  path: path`/operations/missed-dispatches/${missedId}/assign-next`,
  body: {
    scheduleId: always(departure.schedule_id),
    departureDate: always(departure.departure_date),
  },
});

interface NextDeparturesProps {
  of: MissedDispatch;
  tools: Tools;
  onBooked: () => void;
}

function NextDepartures({ of: dispatch, tools, onBooked }: NextDeparturesProps) {
  const id = dispatch.missed_dispatch_id;
  const run: Tools['run'] = async (press) => {
    const ended = await tools.run(press);
    if (ended) onBooked();
    return ended;
  };
  return (
    <DeskRead
      of={useRead(nextDepartures(id))}
      errorTitle="Could not load the next departures."
      compact
    >
      {({ departures, note }) =>
        departures.length ? (
          <ToolFields
            told={id}
            of={{ ...tools, run }}
            actions={departures.map((departure) => bookOnto(id, departure, departures))}
          />
        ) : (
          <ThemedText variant="bodySmall" tone="muted">
            {note}
          </ThemedText>
        )
      }
    </DeskRead>
  );
}
