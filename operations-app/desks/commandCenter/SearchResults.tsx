import { Badge, type IconName, ListGroup, ListRow, LoadingSkeleton } from '@vemora/ui';
import type { OpsSearchResult } from '../../api/commandCenter/commandCenter';
import { useAppNavigation } from '../../desk-kit/navigation';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { sentenceCodeFirstKept } from '../../desk-kit/words';
import type { Target } from './figures';
import { isSearchable, operationsSearch } from './queries';

const KINDS: Record<string, { icon: IconName; opens: (id: string) => Target }> = {
  ORDER: {
    icon: 'package',
    opens: (orderId) => ({ screen: 'OrderDetail', params: { orderId } }),
  },
  CUSTOMER: {
    icon: 'users',
    opens: (customerId) => ({ screen: 'SupportQueue', params: { customerId } }),
  },
};

const kindOf = ({ type, id }: OpsSearchResult): Target & { icon: IconName } => {
  const kind = Object.hasOwn(KINDS, type) ? KINDS[type] : undefined;
  return kind ? { icon: kind.icon, ...kind.opens(id) } : { icon: 'store', screen: 'Accounts' };
};

/** What was found for a text; nothing while it is too short to be searched for. */
export function SearchResults({ text }: { text: string }) {
  const { linkOnTop } = useAppNavigation();
  const read = useRead(operationsSearch(text));
  if (!isSearchable(text)) return null;
  return (
    <DeskRead
      of={read}
      compact
      errorTitle="Search failed"
      skeleton={<LoadingSkeleton rows={3} label="Searching" />}
    >
      {({ query, results }) => (
        <ListGroup title={`Results for "${query}"`}>
          {results.length === 0 && (
            <ListRow icon="search" title="Nothing in your cities matches." />
          )}
          {results.map((result) => {
            const { icon, screen, params } = kindOf(result);
            return (
              <ListRow
                key={`${result.type} ${result.id}`}
                icon={icon}
                title={result.title}
                subtitle={result.subtitle}
                meta={<Badge>{sentenceCodeFirstKept(result.type)}</Badge>}
                {...linkOnTop(screen, params)}
              />
            );
          })}
        </ListGroup>
      )}
    </DeskRead>
  );
}
