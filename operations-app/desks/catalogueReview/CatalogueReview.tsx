import { useRouteParams } from '../../desk-kit/navigation';
import { ProposalWorkspace } from './proposals/ProposalWorkspace';

/** Products that merchants want in the shared catalogue. Each focus begins afresh. */
export function CatalogueReview() {
  const { focus } = useRouteParams('CatalogueReview');
  return <ProposalWorkspace key={focus ?? 'ALL'} focus={focus} />;
}
