import './mapSetup';
import { configureAccountKit } from '@vemora/ui';
import { apiFetch } from '../../core/client';

configureAccountKit({
  app: 'OPERATOR',
  request: (path, options) => apiFetch(path, options),
  device: () => ({ label: 'Operations app', platform: 'Android' }),
});
