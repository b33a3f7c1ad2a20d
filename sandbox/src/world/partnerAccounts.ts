import type {
  MerchantAccountSummary,
  RiderAccountSummary,
} from '../../../operations-app/api/accounts/accounts';
import { DELIVERY_PARTNERS, MERCHANTS } from '../data/marketplace';
import type { CityId } from '../data/places';
import { refuse } from '../refusal';

interface InCity {
  cityId: CityId;
}

/** Accounts that are closed to new work when the sandbox starts. */
const SUSPENDED = ['merchant-8', 'rider-11'];

/** Whether merchants and delivery partners may work, for every desk that shows or changes it. */
export class PartnerAccounts {
  merchants: (MerchantAccountSummary & InCity)[] = Object.entries(MERCHANTS).map(
    ([id, { name, city }], place) => ({
      id,
      cityId: city,
      business_name: name,
      active: !SUSPENDED.includes(id),
      contract_status: SUSPENDED.includes(id) ? 'SUSPENDED' : 'ACTIVE',
      version: place + 1,
    }),
  );

  riders: (RiderAccountSummary & InCity)[] = Object.entries(DELIVERY_PARTNERS).map(
    ([id, { name, city }], place) => ({
      id,
      cityId: city,
      name,
      phone_number: `+2567820000${String(place + 1).padStart(2, '0')}`,
      active: !SUSPENDED.includes(id),
      version: place + 1,
    }),
  );

  /** Whether a delivery partner gets no new deliveries. */
  isSuspended = (riderId: string): boolean =>
    this.riders.some(({ id, active }) => id === riderId && !active);

  /** Suspends or reactivates an account, unless it has changed since it was seen. */
  switchTo(
    active: boolean,
    account: MerchantAccountSummary | RiderAccountSummary | undefined,
    expectedVersion: number | undefined,
  ): void {
    if (!account) refuse(404, 'This account does not exist.');
    if (account.version !== expectedVersion || account.active === active) {
      refuse(409, 'This account has changed meanwhile. Look at it again.');
    }
    account.active = active;
    account.version += 1;
    if ('contract_status' in account) account.contract_status = active ? 'ACTIVE' : 'SUSPENDED';
  }
}
