import { useRouteParams } from '../../desk-kit/navigation';
import { RiskReview } from './case/RiskReview';

/** The screen of one risk case. Nothing typed for one case may turn up in another. */
export function RiskCaseDetail() {
  const { flagId = '' } = useRouteParams('RiskCase');
  return <RiskReview key={flagId} flagId={flagId} />;
}
