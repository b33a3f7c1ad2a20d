import { configureServerAddress, deviceStorage } from '@vemora/ui';
import { setBaseUrl } from '../../core/client';
import { productionAddress } from '../../core/settings';

/** Requests go to the production service, or to an address that was saved on this device. */
export function chooseServiceAddress(): void {
  setBaseUrl(productionAddress);
  // Not waited for: a request sent before the saved address is read goes to the production service.
  configureServerAddress(deviceStorage, setBaseUrl, productionAddress);
}
