import { Badge, Button, formatDateTime, Row, Stack, ThemedText } from '@vemora/ui';
import { Fragment } from 'react';
import type { LogisticsCase, LogisticsCaseEvent } from '../../../api/logistics/logistics';
import { Lines } from '../../../desk-kit/layout/Lines';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { OpenButton } from '../../../desk-kit/layout/OpenButton';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { NamedRecord } from '../../../desk-kit/outcome/NamedRecord';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lastEight, lowerCode } from '../../../desk-kit/words';
import { logisticsCase } from '../queries';
import { CaseActions } from './CaseActions';
import { caseKindLabel, caseTone } from './caseRules';

interface Props {
  c: LogisticsCase;
  open: boolean;
  onToggle: () => void;
}

/** One case of the queue; open, it has its history and what can be done. */
export function CaseCard({ c, open, onToggle }: Props) {
  const parcel = `Parcel ${lastEight(c.fulfillment_group_id)}`;
  const title = `${caseKindLabel(c.kind)} · order ${lastEight(c.order_id)}`;
  return (
    <ListEntry>
      <RecordLine
        title={title}
        mark={<Badge tone={caseTone(c.status)}>{lowerCode(c.status)}</Badge>}
        lines={[joined(parcel, `opened ${formatDateTime(c.created_at)}`, c.reason)]}
        alerts={[
          c.blocked_reason && `Blocked: ${c.blocked_reason}`,
          c.action_reason && `Needs action: ${c.action_reason}`,
        ]}
        actions={
          <OpenButton onPress={onToggle}>{open ? 'Hide' : 'History and actions'}</OpenButton>
        }
      />
      {open && (
        <NamedRecord name={title}>
          <OpenCase caseId={c.case_id} />
        </NamedRecord>
      )}
    </ListEntry>
  );
}

const eventLine = ({ occurred_at, event_type, actor_type, actor_id }: LogisticsCaseEvent) =>
  joined(
    formatDateTime(occurred_at),
    lowerCode(event_type),
    actor_id ? `${actor_type} ${lastEight(actor_id)}` : actor_type,
  );

const UNREADABLE = 'Could not load the case.';

function OpenCase({ caseId }: { caseId: string }) {
  const read = useRead(logisticsCase(caseId));
  const { linkOnTop } = useAppNavigation();
  return (
    <DeskRead
      of={read}
      compact
      errorTitle={UNREADABLE}
      refusal={UNREADABLE}
      skeleton={<Fragment />}
    >
      {({ case: c, history }) => (
        <Stack gap={3}>
          <Lines variant="bodySmall" of={history.map(eventLine)} />
          {c.kind === 'SPLIT_PLAN' ? (
            <>
              <ThemedText>Split legs are handled one by one under Order tools.</ThemedText>
              <Row>
                {/* They ask for the parcel's whole id, which stands nowhere here. */}
                <Button
                  variant="secondary"
                  size="sm"
                  {...linkOnTop('Logistics', { groupId: c.fulfillment_group_id })}
                >
                  Parcel tools
                </Button>
              </Row>
            </>
          ) : (
            // A reason that was typed about an earlier state of the case says nothing of this one.
            <CaseActions key={c.version} c={c} />
          )}
        </Stack>
      )}
    </DeskRead>
  );
}
