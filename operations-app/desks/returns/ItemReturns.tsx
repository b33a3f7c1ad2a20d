import { Screen, Stack, Tabs } from '@vemora/ui';
import { useForm } from '../../desk-kit/form/useForm';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { ListOrRecord } from '../../desk-kit/layout/ListOrRecord';
import { NamedRecord } from '../../desk-kit/outcome/NamedRecord';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { currentAnswer } from '../../desk-kit/read/currentAnswer';
import { useQueue } from '../../desk-kit/read/useQueue';
import { useRead } from '../../desk-kit/read/useRead';
import { CasePanel } from './case/CasePanel';
import { Categories } from './categories/Categories';
import { itemReturns } from './queries';
import { ReturnQueue } from './queue/ReturnQueue';
import { queueOf, returnTabs, tabOf } from './queue/returnTabs';

/** Where staff follow what customers send back, and decide when the merchant refuses. */
export function ItemReturns() {
  const queue = useQueue(usePlace('ItemReturns'), { record: 'caseId' });
  const { params, selected, close } = queue;
  const tab = tabOf(params);
  const listed = queueOf(tab);
  usePageTitle({ tab: tab.label });
  const { q = '' } = params;
  // Here it outlives the tabs and an opened return.
  const form = useForm({ search: q }, { of: q });
  const read = useRead({
    ...itemReturns(listed ?? 'DECISION', q, queue.page),
    enabled: listed !== undefined,
  });
  return (
    <Screen
      title="Returns"
      subtitle="Customer returns after delivery. A return never pays money back by itself: the merchant inspects the item, and Operations decides when the merchant refuses."
    >
      <Tabs
        accessibilityLabel="Returns"
        tabs={returnTabs(listed && currentAnswer(read)?.counts)}
        active={tab.key}
        onChange={(next) => queue.filter({ tab: next })}
      />
      {listed ? (
        <ListOrRecord
          opened={selected}
          list={
            <Stack gap={5}>
              <ReturnQueue queue={queue} read={read} form={form} />
            </Stack>
          }
        >
          <Stack gap={3}>
            <BackButton onPress={close}>Back to returns</BackButton>
            {selected && <CasePanel key={selected} caseId={selected} />}
          </Stack>
        </ListOrRecord>
      ) : (
        <NamedRecord name={tab.label}>
          <Categories />
        </NamedRecord>
      )}
    </Screen>
  );
}
