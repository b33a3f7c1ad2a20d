import { useRouteParams } from '../../desk-kit/navigation';
import { catalogueFocus } from '../../desk-kit/trade/specialistGoods';
import { CatalogueWorkspace } from './CatalogueWorkspace';

/** The tree of categories in which everybody sells. Each focus begins afresh. */
export function Catalogue() {
  const focus = catalogueFocus(useRouteParams('Catalogue').focus);
  return <CatalogueWorkspace key={focus ?? 'ALL'} focus={focus} />;
}
