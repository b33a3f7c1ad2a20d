/*
 * Lets city changes be listed, reviewed and resubmitted, and lets work on a city's settings be
 * handed to officers and taken back. The changes live in the shared cityChanges, while the
 * delegations are a list held here and copied for each app. Reading under city-pricing takes the
 * city from the person asking; the other paths take it from the query. Reviews, resubmissions and
 * delegations run the same handlers under both paths.
 */
import type { CityChangeReview } from '../../../../operations-app/api/pricing/cityChanges';
import type {
  CityDelegation,
  NewCityDelegation,
} from '../../../../operations-app/api/pricing/cityDelegations';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { refuse } from '../../refusal';
import { isCityManager } from '../../world/cityChanges';
import { inAreaOf } from '../../world/orders';
import type { Person } from '../../world/people';
import { pricedCityOf } from './pricedCityOf';

/**
 * The two added fields serve the checks here and are stripped by delegationsIn before anything is
 * sent.
 */
type Delegation = CityDelegation & { cityId: string; mayDelegate: boolean };

const DELEGATIONS: Delegation[] = [
  {
    delegation_id: 'delegation-1',
    cityId: 'kampala',
    officer_id: 'pricing-officer',
    modules: ['DELIVERY_RATES', 'PRICE_BANDS'],
    task: 'Prices for the rainy season',
    due_at: '2026-09-30T18:00:00.000Z',
    status: 'IN_PROGRESS',
    revoked_at: null,
    mayDelegate: true,
  },
  {
    delegation_id: 'delegation-2',
    cityId: 'kampala',
    officer_id: 'merchant-officer',
    modules: ['MEASUREMENTS'],
    task: '',
    due_at: null,
    status: 'REVOKED',
    revoked_at: timeAgo(9000),
    mayDelegate: false,
  },
];

/** What the City Managers decide on, and which officers prepare it for them. */
export const cityApprovals: Area = (app, { cityChanges, people }) => {
  const delegations = DELEGATIONS.map((one) => ({ ...one }));
  // Without a cityId the delegations of all cities are listed, revoked ones included.
  const delegationsIn = (cityId?: string): CityDelegation[] =>
    delegations
      .filter((one) => !cityId || one.cityId === cityId)
      .map(({ cityId: _, mayDelegate: __, ...one }) => one);

  // Passes the city's manager, or an officer whose own delegation in that city allows passing work
  // on and is not revoked. The pricing-officer may thus delegate in Kampala through delegation-1,
  // while delegation-2 gives the merchant-officer no such right.
  function checkMayDelegate(person: Person, cityId: string) {
    const wasGivenIt = delegations.some(
      (one) =>
        one.cityId === cityId && one.officer_id === person.id && one.mayDelegate && !one.revoked_at,
    );
    if (!isCityManager(person, cityId) && !wasGivenIt) {
      refuse(403, 'Only the City Manager gives this work to officers.');
    }
  }

  function delegate(person: Person, sent: Partial<NewCityDelegation>) {
    const { cityId = '', officerId = '', modules = [], task = '', dueAt = null } = sent;
    checkMayDelegate(person, cityId);
    const officer = Object.values(people).find(({ id }) => id === officerId);
    // An officerId that matches nobody gives undefined here, which never equals the cityId string,
    // so unknown officers are refused together with those of other cities.
    if (officer?.profile.scope?.cityId !== cityId) {
      refuse(400, `"${officerId}" is no officer of this city.`);
    }
    if (!modules.length) refuse(400, 'Say which settings.');
    // Newest first. Revoked entries stay in the list, so its length never shrinks and the next id
    // is always new: after the two starting ones comes delegation-3.
    delegations.unshift({
      delegation_id: `delegation-${delegations.length + 1}`,
      cityId,
      officer_id: officerId,
      modules,
      task,
      due_at: dueAt,
      status: 'ASSIGNED',
      revoked_at: null,
      mayDelegate: sent.mayDelegate === true,
    });
  }

  // Takes work back and, if reassignTo is given, hands the same modules, task, due time and right
  // to delegate to another officer.
  function revoke(person: Person, id: string, reassignTo?: string) {
    const found = delegations.find((one) => one.delegation_id === id);
    if (!found) return refuse(404, 'This delegation does not exist.');
    if (found.revoked_at) return refuse(409, 'This work has been taken back already.');
    checkMayDelegate(person, found.cityId);
    // The new delegation must come before the old one is marked as revoked. If delegate refuses
    // the new officer, the old one keeps the work. It also checks the person's right again, and
    // that right may rest on the very delegation being revoked.
    if (reassignTo) {
      const { cityId, modules, task, due_at, mayDelegate } = found;
      delegate(person, {
        cityId,
        modules,
        mayDelegate,
        officerId: reassignTo,
        task: task ?? '',
        dueAt: due_at ?? undefined,
      });
    }
    Object.assign(found, { status: 'REVOKED', revoked_at: timeAgo(0) });
  }

  app.get('/operations/city-changes', (c) => {
    const { cityId, status } = c.req.query();
    // The filter on the person's area applies whatever cityId was asked for, so asking for a city
    // outside it gives an empty list.
    return c.json(
      cityChanges
        .list({ cityId, status })
        .filter(({ city_id }) => inAreaOf(c.var.person)({ cityId: city_id })),
    );
  });
  app.get('/operations/city-pricing/changes', (c) => {
    const { cityId } = pricedCityOf(c.var.person);
    return c.json(cityChanges.list({ cityId, status: c.req.query('status') }));
  });
  app.get('/operations/city-delegations', (c) => c.json(delegationsIn(c.req.query('cityId'))));
  app.get('/operations/city-pricing/delegations', (c) =>
    c.json(delegationsIn(pricedCityOf(c.var.person).cityId)),
  );

  for (const changes of ['/operations/city-changes', '/operations/city-pricing/changes']) {
    app.post(`${changes}/:id/review`, async (c) => {
      const { decision, comment } = await bodyOf<CityChangeReview>(c);
      return c.json(cityChanges.review(c.var.person, c.req.param('id'), decision, comment));
    });
    app.post(`${changes}/:id/resubmit`, (c) => c.json(cityChanges.resubmit(c.req.param('id'))));
  }

  for (const work of ['/operations/city-delegations', '/operations/city-pricing/delegations']) {
    app.post(work, async (c) => {
      delegate(c.var.person, await bodyOf<NewCityDelegation>(c));
      return c.json({});
    });
    app.post(`${work}/:id/revoke`, async (c) => {
      const { reassignTo } = await bodyOf<{ reassignTo: string }>(c);
      revoke(c.var.person, c.req.param('id'), reassignTo);
      return c.json({});
    });
  }
};
