import { useQuery, useQueryClient } from '@tanstack/react-query';
import { ListGroup, Section } from '@vemora/ui';
import { resolveHandoverException } from '../../../api/dispatch/handoverExceptions';
import { useForm } from '../../../desk-kit/form/useForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { handoverExceptions } from '../queries';
import { HandoverException } from './HandoverException';

/** Parcels that their receivers did not take over, until somebody has recorded what became of them. */
export function HandoverExceptions() {
  /** By the item's id. */
  const resolutions = useForm<Record<string, string>>({});
  const queries = useQueryClient();
  const resolve = useWrite({
    send: async (itemId: string) => {
      await resolveHandoverException(itemId, resolutions.values[itemId]?.trim() ?? '');
      // Until they are read again, so that a second press doesn't send it once more.
      queries.setQueryData(handoverExceptions.queryKey, (now) =>
        now?.filter(({ item_id }) => item_id !== itemId),
      );
    },
    failed: 'Could not record the resolution.',
    refresh: ['handover-exceptions'],
  });
  return (
    <Section title="Handover exceptions">
      <Outcome of={resolve} />
      <DeskRead
        of={useQuery(handoverExceptions)}
        afterFailure="goes, also offline"
        compact
        errorTitle="Couldn't load handover exceptions"
        empty={{ icon: 'check-circle', title: 'No open handover exceptions in your cities.' }}
      >
        {(items) => (
          <ListGroup>
            {items.map((item) => (
              <HandoverException
                key={item.item_id}
                of={item}
                resolution={resolutions.field(item.item_id)}
                busy={resolve.busy}
                onResolve={() => resolve.run(item.item_id)}
              />
            ))}
          </ListGroup>
        )}
      </DeskRead>
    </Section>
  );
}
