import type {
  MerchantAccountSummary,
  RiderAccountSummary,
} from '../../../operations-app/api/accounts/accounts';
import { DELIVERY_PARTNERS, MERCHANTS } from '../data/marketplace';
import type { CityId } from '../data/places';
import { refuse } from '../refusal';
import type { PartnerApplication } from './partnerApplications';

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

  /** An approved merchant or delivery partner has an account from then on. */
  openFor({ kind, name, city_id, phone_masked, approved_entity_id }: PartnerApplication): void {
    const common = {
      id: approved_entity_id ?? '',
      cityId: city_id as CityId,
      active: true,
      version: 1,
    };
    if (kind === 'RIDER') {
      this.riders.unshift({ ...common, name, phone_number: phone_masked ?? '' });
    } else if (kind === 'MERCHANT' || kind === 'MERCHANT_COMPANY') {
      this.merchants.unshift({ ...common, business_name: name, contract_status: 'ACTIVE' });
    }
  }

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
