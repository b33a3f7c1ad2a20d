import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { loadKitFont } from '../src/platform/kitFont';
import { type DeviceName, HandoverDevice } from './HandoverDevice';
import { HostPage } from './HostPage';

loadKitFont();

const device = new URLSearchParams(window.location.search).get('device');
registerRootComponent(
  device ? () => createElement(HandoverDevice, { name: device as DeviceName }) : HostPage,
);
