import { useNavigation } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import { Badge, Button } from '@vemora/ui';
import type { SupportCaseRow } from '../../../api/support/support';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { lastSix } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { changeCase } from '../queries';
import { priorityLabel, priorityTone, statusLabel } from '../supportWords';
import { caseLine, handlingLine, mayAccept } from './caseRowWords';

/** One case of the queue, which an agent can take from there. */
export function CaseRow({ item }: { item: SupportCaseRow }) {
  const { case_id: caseId, version, reason, priority, status, can_open } = item;
  const queries = useQueryClient();
  const { linkTo, goTo } = useAppNavigation();
  const { isFocused } = useNavigation();
  const accept = useWrite({
    send: async () => {
      await changeCase(queries, caseId, 'accept', { expectedVersion: version });
      // Also where the row has left the list meanwhile, but not for somebody who went elsewhere.
      const isHere = isFocused();
      if (isHere) goTo('SupportCaseDetail', { caseId });
      return { isHere };
    },
    done: ({ isHere }) => (isHere ? undefined : `You are handling case #${lastSix(caseId)} now.`),
    failed: 'Could not accept this case.',
    refresh: ['support-desk', 'my-work'],
    // Mostly somebody else was faster.
    refreshAlways: true,
  });
  return (
    <ListEntry>
      <RecordLine
        title={`#${lastSix(caseId)} · ${reason}`}
        mark={
          <>
            <Badge tone={priorityTone(priority)}>{`Priority ${priorityLabel(priority)}`}</Badge>
            <Badge>{statusLabel(status)}</Badge>
          </>
        }
        lines={[caseLine(item), handlingLine(item)]}
        actions={
          <>
            {can_open && (
              <Button variant="secondary" size="sm" {...linkTo('SupportCaseDetail', { caseId })}>
                Open case
              </Button>
            )}
            {mayAccept(item) && (
              <Button
                variant="secondary"
                size="sm"
                disabled={accept.busy}
                onPress={() => accept.run()}
              >
                Accept
              </Button>
            )}
          </>
        }
      />
      <Outcome of={accept} />
    </ListEntry>
  );
}
