import { Button } from '@vemora/ui';
import { exportPayrollCsv } from '../../api/payroll/payroll';
import { refusalOr } from '../../desk-kit/outcome/failureWords';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { saveCsv } from '../../desk-kit/saveCsv';
import { useWrite } from '../../desk-kit/write/useWrite';

interface Props {
  label: string;
  countryId: string;
  /** Without it, the payments of the whole country. */
  runId?: string;
}

export function ExportPayments({ label, countryId, runId }: Props) {
  const save = useWrite({
    send: async () => {
      const csv = await exportPayrollCsv(countryId, runId);
      await saveCsv(`vemora-payroll-${runId ?? countryId}.csv`, csv);
    },
    done: null,
    failed: refusalOr('The export failed.'),
  });
  return (
    <>
      <Button variant="secondary" icon="download" loading={save.busy} onPress={() => save.run()}>
        {label}
      </Button>
      <Outcome of={save} />
    </>
  );
}
