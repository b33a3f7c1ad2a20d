import { DESK } from '../browser';
import { walkEveryDesk } from './accessibility';

walkEveryDesk(DESK);
