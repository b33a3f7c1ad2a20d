import { useRouteParams } from '../../desk-kit/navigation';
import { CaseView } from './case/CaseView';

/** The screen of one support case. Nothing typed for one case may turn up in another. */
export function SupportCaseDetail() {
  const { caseId = '' } = useRouteParams('SupportCaseDetail');
  return <CaseView key={caseId} caseId={caseId} />;
}
