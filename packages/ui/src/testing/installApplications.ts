import { type AppCode, configureAccountKit } from '../account/accountKit';
import { applicationService } from './applicationService';

/**
 * Gives each test of a file an account service of its own, with one of the marketplace's applications in front.
 * `calls` notes what was asked of it, such as "POST /submit" of an application. `before` runs ahead of each
 * answer, to hold it back or to fail.
 */
export function installApplications(app: AppCode) {
  const installed = {
    service: applicationService(),
    calls: [] as string[],
    before: undefined as ((call: string) => unknown) | undefined,
  };
  beforeEach(() => {
    installed.service = applicationService();
    installed.calls = [];
    installed.before = undefined;
    configureAccountKit({
      app,
      device: () => ({ label: 'Test phone', platform: 'Android' }),
      request: async (address, options) => {
        const path = address.replace('/auth/vemora', '').replace(/.*\/application-\d+/, '');
        const call = `${options?.method ?? 'GET'} ${path}`;
        installed.calls.push(call);
        await installed.before?.(call);
        return installed.service.request(address, options);
      },
    });
  });
  return installed;
}
