import { createSecurityApi } from '@vemora/ui';
import { apiFetch } from './client';

/** How the signed-in account locks the console, and how a worker proves who they are. */
export const securityApi = createSecurityApi(apiFetch);
