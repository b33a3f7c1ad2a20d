import { NetworkUnavailableError } from '../src/offline/networkMonitor';
import { type Applicants, applicationService } from '../src/testing/applicationService';

const KEPT = 'vemora.host.applicants';

const kept = (): Applicants | undefined => {
  const stored = window.localStorage.getItem(KEPT);
  return stored ? JSON.parse(stored) : undefined;
};

/** The account service of this page. What was applied for outlives a reload; every code is 123456. */
const inPage = applicationService({
  people: kept(),
  onChange: (people) => window.localStorage.setItem(KEPT, JSON.stringify(people)),
});

export const service: typeof inPage = {
  ...inPage,
  // So that the browser's own switch for the connection works here too.
  request: async (...call) => {
    if (!window.navigator.onLine) throw new NetworkUnavailableError();
    return inPage.request(...call);
  },
};

export function forgetApplicants(): void {
  window.localStorage.removeItem(KEPT);
  window.location.reload();
}
