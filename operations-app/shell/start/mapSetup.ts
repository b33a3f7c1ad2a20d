import { setMapboxPublicToken } from '@vemora/ui';
import { mapToken } from '../../core/settings';

setMapboxPublicToken(mapToken);
