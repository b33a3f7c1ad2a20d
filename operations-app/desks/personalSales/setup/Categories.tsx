import { Badge } from '@vemora/ui';
import type { C2cCategory, C2cSettingsRecord } from '../../../api/personalSales/personalSalesSetup';
import { path } from '../../../api/request';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { salesView } from '../queries';
import { SendButton } from '../work/SendButton';
import { useSalesWork } from '../work/salesWork';

const change =
  (
    { category_id: categoryId, name }: C2cCategory,
    body: { allowed: boolean } | { highRisk: boolean },
  ) =>
  () => ({
    path: path`/operations/c2c/category-rules/${categoryId}`,
    method: 'PUT' as const,
    body,
    done: 'Category updated.',
    of: { id: categoryId, name },
    restsOn: asSeen(salesView('CATEGORIES', {}), (record) =>
      (record as C2cSettingsRecord).categories?.find(
        ({ category_id }) => category_id === categoryId,
      ),
    ),
  });

/** What customers may sell to each other. */
export const Categories = ({ of: categories }: { of: readonly C2cCategory[] }) => (
  <RecordList of={categories} rowKey="category_id">
    {(category) => <Category of={category} />}
  </RecordList>
);

function Category({ of: category }: { of: C2cCategory }) {
  const { write } = useSalesWork();
  const { category_id: id, name, allowed, high_risk, explicitly_closed: closed } = category;
  return (
    <ListEntry>
      <RecordLine
        title={name}
        mark={
          <>
            {allowed && <Badge tone="success">open</Badge>}
            {high_risk && <Badge tone="warning">high risk</Badge>}
          </>
        }
        actions={
          <>
            <SendButton request={change(category, { allowed: closed })}>
              {closed ? 'Remove category closure' : 'Close to personal sales'}
            </SendButton>
            <SendButton request={change(category, { highRisk: !high_risk })}>
              {high_risk ? 'Not high risk' : 'Mark high risk'}
            </SendButton>
          </>
        }
      />
      <Outcome of={write} about={id} tone="success" />
    </ListEntry>
  );
}
