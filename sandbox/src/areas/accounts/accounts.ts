/*
 * Lists, opens, suspends and reactivates merchant and rider accounts, and shows the settlement
 * batches behind their payouts. The routes work on the shared partnerAccounts lists, so a new
 * account appears in the next listing. Access is narrowed twice: a module check per kind of
 * account, then a filter by the person's area for listing and switching. The module check is
 * middleware and has to be registered before the routes it guards.
 */
import type {
  MerchantAccountSummary,
  NewMerchantAccount,
  NewRiderAccount,
  RiderAccountSummary,
} from '../../../../operations-app/api/accounts/accounts';
import type { SettlementBatch } from '../../../../operations-app/api/accounts/settlements';
import { type Area, bodyOf } from '../../area';
import { CITIES, type CityId, wardsOf } from '../../data/places';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';

const ROOT = '/operations/accounts';
/**
 * An optional plus and 9 to 13 digits: "+256700000000" has 12 and passes, while spaces or dashes
 * fail.
 */
const PHONE = /^\+?\d{9,13}$/;
const VEHICLES = ['MOTORCYCLE', 'TRICYCLE', 'VAN', 'TRUCK', 'BUS'];
const MODULES = { merchants: 'MERCHANT_PARTNERS', riders: 'DELIVERY_PARTNERS' } as const;

/**
 * Gathered once when the module loads, so that a ward id alone leads to its city.
 */
const WARDS = (Object.keys(CITIES) as CityId[]).flatMap(wardsOf);
const cityOfWard = (wardId = '') =>
  WARDS.find(({ id }) => id === wardId)?.cityId ?? refuse(400, 'This area does not exist.');

/** The accounts of merchants and delivery partners, and what they were paid. */
export const accounts: Area = (app, { partnerAccounts, payouts, categories }) => {
  for (const kind of ['merchants', 'riders'] as const) {
    // In Hono this pattern also matches the path without anything after it, so the list and create
    // routes further down are covered too.
    app.use(`${ROOT}/${kind}/*`, async (c, next) => {
      moduleHoldersOnly(c.var.person, MODULES[kind]);
      await next();
    });
    // Together with the outer loop this makes four routes, such as merchants/:id/suspend, which
    // passes false as the new active state.
    for (const [change, active] of Object.entries({ suspend: false, reactivate: true })) {
      app.post(`${ROOT}/${kind}/:id/${change}`, async (c) => {
        const { expectedVersion } = await bodyOf<{ expectedVersion: number }>(c);
        // An account outside the person's area is not found, just like an unknown id. switchTo
        // then receives undefined and has to deal with it, along with the version the caller last
        // saw.
        const account = partnerAccounts[kind]
          .filter(inAreaOf(c.var.person))
          .find(({ id }) => id === c.req.param('id'));
        partnerAccounts.switchTo(active, account, expectedVersion);
        return c.json(account);
      });
    }
  }

  app.get(`${ROOT}/merchants`, (c) =>
    c.json<MerchantAccountSummary[]>(partnerAccounts.merchants.filter(inAreaOf(c.var.person))),
  );
  app.get(`${ROOT}/riders`, (c) =>
    c.json<RiderAccountSummary[]>(partnerAccounts.riders.filter(inAreaOf(c.var.person))),
  );

  app.post(`${ROOT}/merchants`, async (c) => {
    const sent = await bodyOf<NewMerchantAccount>(c);
    const { merchantId = '', businessName = '', wardId, categoryId = '' } = sent;
    if (!PHONE.test(merchantId)) refuse(400, 'Enter the phone number as +256…');
    // The result is dropped and the category is not kept in the account, so the call counts only
    // for its own effect.
    categories.with(categoryId);
    // A merchant's phone number is the account id, so this check also keeps ids unique.
    if (partnerAccounts.merchants.some(({ id }) => id === merchantId)) {
      refuse(409, 'This phone number has a merchant account already.');
    }
    const account = {
      id: merchantId,
      cityId: cityOfWard(wardId),
      business_name: businessName,
      active: true,
      contract_status: 'ACTIVE',
      version: 1,
    };
    // Added at the front, so the newest account is listed first. A refused ward ends the request
    // while the object is being built, before the list changes.
    partnerAccounts.merchants.unshift(account);
    return c.json(account);
  });

  app.post(`${ROOT}/riders`, async (c) => {
    const { phone = '', name = '', vehicleType = '', wardId } = await bodyOf<NewRiderAccount>(c);
    if (!PHONE.test(phone)) refuse(400, 'Enter the phone number as +256…');
    if (!VEHICLES.includes(vehicleType)) refuse(400, `Vehicles are ${VEHICLES.join(', ')}.`);
    if (partnerAccounts.riders.some(({ phone_number }) => phone_number === phone)) {
      refuse(409, 'This phone number has a delivery partner account already.');
    }
    const account = {
      id: `rider-${partnerAccounts.riders.length + 1}`,
      cityId: wardId ? cityOfWard(wardId) : 'kampala',
      name,
      phone_number: phone,
      active: true,
      version: 1,
    } as const;
    partnerAccounts.riders.unshift(account);
    return c.json(account);
  });

  app.get(`${ROOT}/:partyType/:partyId/settlement-batches`, (c) => {
    const { partyType, partyId } = c.req.param();
    // The party type in this path is MERCHANT rather than merchants, which the middleware above
    // doesn't match, so the module is checked here. Any other type needs the riders' module.
    moduleHoldersOnly(c.var.person, MODULES[partyType === 'MERCHANT' ? 'merchants' : 'riders']);
    return c.json<SettlementBatch[]>(
      payouts
        .filter((payout) => payout.partyType === partyType && payout.partyId === partyId)
        .map(({ batchId, created_at, window, sentAmount, status, outcome }) => ({
          batch_id: batchId,
          created_at,
          window_start: window?.start,
          window_end: window?.end,
          total_amount: String(sentAmount),
          status,
          outcome_note: outcome?.note,
        })),
    );
  });
};
