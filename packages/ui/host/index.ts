import { registerRootComponent } from 'expo';
import { loadKitFont } from '../src/platform/kitFont';
import { HostPage } from './HostPage';

loadKitFont();
registerRootComponent(HostPage);
