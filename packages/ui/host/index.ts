import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { NetworkUnavailableError, startNetworkMonitor } from '../src/offline/networkMonitor';
import { loadKitFont } from '../src/platform/kitFont';
import { type DeviceName, HandoverDevice } from './HandoverDevice';
import { HostPage } from './HostPage';

loadKitFont();

// The browser's own switch for the connection is this page's.
startNetworkMonitor(async () => {
  if (!window.navigator.onLine) throw new NetworkUnavailableError();
});

const device = new URLSearchParams(window.location.search).get('device');
registerRootComponent(
  device ? () => createElement(HandoverDevice, { name: device as DeviceName }) : HostPage,
);
