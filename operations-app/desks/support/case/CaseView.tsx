import { Grid, LoadingSkeleton, Screen, Stack } from '@vemora/ui';
import { AiSummaryCard } from '../../../desk-kit/cards/AiSummaryCard';
import { DuplicatesCard } from '../../../desk-kit/cards/DuplicatesCard';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { lastSix } from '../../../desk-kit/words';
import { supportCase } from '../queries';
import { CaseActions } from './CaseActions';
import { CaseHistory } from './CaseHistory';
import { CaseChats, CaseOrderRecord } from './CaseOrder';
import { CaseStatus } from './CaseStatus';
import { Conversation } from './Conversation';
import { CustomerContext } from './CustomerContext';
import { decisionWords } from './caseDecisions';
import { useCaseWork } from './useCaseWork';
import { WorkingArea } from './WorkingArea';

const REFUSALS = {
  403: 'Only the assigned support agent or a support lead can open this case. Accept it from the queue first.',
};

/** One customer's case, from the first reply to its resolution. */
export function CaseView({ caseId }: { caseId: string }) {
  const read = useRead(supportCase(caseId));
  const work = useCaseWork(caseId);
  const { linkTo } = useAppNavigation();
  const refresh = () => {
    work.clearRefusals();
    read.refetch();
  };
  const title = read.isSuccess ? `Support case ${lastSix(caseId)}` : 'Support case';
  usePageTitle({ record: title });
  return (
    <Screen width="max" title={title} back={{ label: 'Support', ...linkTo('SupportQueue') }}>
      <DeskRead
        of={read}
        refusals={REFUSALS}
        errorTitle="Couldn't load this support case"
        skeleton={<LoadingSkeleton shape="detail" label="Loading the case" />}
      >
        {(record) => (
          // What the customer said and the answer to it come first; each column runs on by itself.
          <Grid minColumnWidth={440} maxColumns={2} gap={4}>
            <Stack>
              <CaseStatus of={record} onRefresh={refresh} />
              <Conversation of={record} />
              <WorkingArea of={record} work={work} />
            </Stack>
            <Stack>
              <CaseActions of={record} work={work} />
              {record.order_id && <CaseChats orderId={record.order_id} />}
              <AiSummaryCard kind="support_case" id={caseId} />
              <DuplicatesCard caseId={caseId} />
              {record.order_id && <CaseOrderRecord orderId={record.order_id} />}
              <CustomerContext caseId={caseId} reason={work.forms.reason.values.reason} />
              <CaseHistory of={record.history} />
            </Stack>
          </Grid>
        )}
      </DeskRead>
      <DecisionDialog
        of={work.decide}
        words={(choice) => decisionWords(choice, work.forms.reason.values.reason)}
        changed="This case changed. Review it again before deciding."
      />
    </Screen>
  );
}
