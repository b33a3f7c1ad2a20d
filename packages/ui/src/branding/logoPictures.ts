import type { ImageSourcePropType } from 'react-native';
import LOGO_IMAGE_URI from '../../assets/logos/consumer.png';
import DELIVERY_PARTNERS_LOGO_URI from '../../assets/logos/delivery-partners.png';
import MERCHANTS_LOGO_URI from '../../assets/logos/merchants.png';
import OPERATIONS_LOGO_URI from '../../assets/logos/operations.png';
import PUDO_PARTNERS_LOGO_URI from '../../assets/logos/pudo-partners.png';
import type { ThemeBrand } from '../theme/themes';

export const BRAND_PICTURES: Readonly<Record<ThemeBrand, ImageSourcePropType>> = {
  consumer: LOGO_IMAGE_URI,
  merchants: MERCHANTS_LOGO_URI,
  'delivery-partners': DELIVERY_PARTNERS_LOGO_URI,
  'pudo-partners': PUDO_PARTNERS_LOGO_URI,
  operations: OPERATIONS_LOGO_URI,
};
