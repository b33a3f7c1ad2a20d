import { walkEveryDesk } from './accessibility';
import { DESK } from './browser';

walkEveryDesk(DESK);
