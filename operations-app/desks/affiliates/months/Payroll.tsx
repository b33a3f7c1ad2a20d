import { InlineAlert, Stack } from '@vemora/ui';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { PeriodLine } from '../own/PeriodLine';
import { closedMonths } from '../queries';
import { PayrollRow } from './PayrollRow';

/**
 * The closed months of all workers, and how far each was paid.
 * @param canPay The worker is of Finance, and sees whose month it is.
 */
export function Payroll({ canPay }: { canPay: boolean }) {
  const Line = canPay ? PayrollRow : PeriodLine;
  return (
    <Stack gap={3}>
      <InlineAlert testID="payroll-moved">
        {canPay
          ? 'Workers are now paid in Payroll (Money & Risk): Finance prepares a run, the Country CEO authorizes it, and a month is Paid only when the payments are confirmed (Paytota, or a bank transfer recorded with its reference and evidence). Months marked "Recorded as paid (before payroll)" were recorded with a reference only.'
          : 'Closed months are paid through Payroll. A month is Paid only when its payments are confirmed.'}
      </InlineAlert>
      <DeskRead of={useRead(closedMonths)} compact errorTitle="Couldn't load closed months">
        {(months) => (
          <RecordList
            of={months}
            rowKey="periodId"
            empty={{
              title: 'No closed month yet',
              description: 'A month appears here after it ends.',
            }}
          >
            {(month) => (
              <ListEntry>
                <Line period={month} />
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
    </Stack>
  );
}
