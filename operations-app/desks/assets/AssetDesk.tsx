import { useRouteParams } from '../../desk-kit/navigation';
import { MotorsDesk } from './motors/MotorsDesk';
import { PropertyDesk } from './property/PropertyDesk';

/** The desk of one of the two markets on which whole assets are sold: vehicles, or property. */
export function AssetDesk() {
  const { vertical } = useRouteParams('MotorsDesk') ?? {};
  return vertical === 'PROPERTY' ? <PropertyDesk /> : <MotorsDesk />;
}
