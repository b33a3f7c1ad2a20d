import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { NetworkUnavailableError, startNetworkMonitor } from '../src/offline/networkMonitor';
import { configureOfflineStorage } from '../src/offline/offlineStorage';
import { createWebOfflineKey } from '../src/offline/webOfflineKey';
import { deviceStorage } from '../src/platform/keyValueStore';
import { loadKitFont } from '../src/platform/kitFont';
import { type DeviceName, HandoverDevice } from './HandoverDevice';
import { HostPage } from './HostPage';

loadKitFont();

// The browser's own switch for the connection is this page's.
startNetworkMonitor(async () => {
  if (!window.navigator.onLine) throw new NetworkUnavailableError();
});

// Sealed and with somebody signed in, as in an application: what isn't saved outlives a reload here too.
configureOfflineStorage({
  storage: deviceStorage,
  app: 'host',
  scope: () => 'grace',
  encryptionKey: createWebOfflineKey('vemora-host'),
});

const device = new URLSearchParams(window.location.search).get('device');
registerRootComponent(
  device ? () => createElement(HandoverDevice, { name: device as DeviceName }) : HostPage,
);
