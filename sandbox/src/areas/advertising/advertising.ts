import type {
  AdDesk,
  AdLeadRule,
  HomeAuditDesk,
  NewAdAuctionConfig,
  NewAdPrice,
} from '../../../../operations-app/api/advertising/advertising';
import { type Area, bodyOf } from '../../area';
import {
  AD_AUCTION_CONFIGS,
  AD_BILLING_LABELS,
  AD_LEAD_RULES,
  AD_PLACEMENTS,
  AD_PRICES,
  AD_PRODUCTS,
  AD_SWITCHES,
  AD_VERTICAL_LABELS,
  type KeptAdPrice,
} from '../../data/advertising';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { adCampaigns } from './adCampaigns';
import { amountOf, inShillings, reasonOf } from './adChecks';
import { adMoney } from './adMoney';

const NEVER_AN_ENQUIRY = /VIEW$|TAP|CLICK|IMPRESSION/;

const HOME_REPORT: Pick<HomeAuditDesk, 'homeRecommendations' | 'homeCategoryAudit'> = {
  homeRecommendations: {
    counts: {
      home_recommendation_shown: 48_210,
      home_recommendation_card_opened: 3_904,
      home_recommendation_hidden: 112,
      orders_after_recommendation: 287,
    },
    note: 'Organic recommendations are never paid for.',
  },
  homeCategoryAudit: {
    goods: [
      { vertical: 'B2C', count: 84 },
      { vertical: 'B2B', count: 31 },
      { vertical: 'EATS', count: 12 },
    ],
    secondHandCount: 26,
    motorsPersonalCount: 9,
    shopSpecialistOverlaps: [
      { vertical: 'MOTORS', ids: ['car-batteries', 'tyres'] },
      { vertical: 'PROPERTY', ids: [] },
    ],
    secondHandSpecialistOverlaps: [{ vertical: 'MOTORS', ids: [] }],
    secondHandMotorsOverlaps: ['used-spare-parts'],
    note: 'An overlap shows the same goods in two parts of Home.',
  },
};

const share = (part: number, whole: number) => (whole ? ((part / whole) * 100).toFixed(1) : '0.0');

/** The advertising business: what can be bought, at what price, and how adverts compete. */
export const advertising: Area = (app) => {
  const switches = AD_SWITCHES.map((one) => ({ ...one }));
  const placements = AD_PLACEMENTS.map((one) => ({ ...one }));
  const leadRules = AD_LEAD_RULES.map((one) => ({ ...one }));
  let prices = AD_PRICES.map((one) => ({ ...one }));
  let auctionConfigs = AD_AUCTION_CONFIGS.map((one) => ({ ...one }));

  app.use('/operations/advertising/*', async (c, next) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    await next();
  });

  const { campaigns, findings, charges } = adCampaigns(app);
  adMoney(app, campaigns, charges);

  const inForce = (price: KeptAdPrice) => price.enabled && !price.effectiveTo;
  const isPriced = ({ productCode, vertical, billingModel }: (typeof AD_PRODUCTS)[number]) =>
    prices.some(
      (price) =>
        inForce(price) &&
        price.vertical === vertical &&
        price.billingModel === billingModel &&
        (price.productCode ?? productCode) === productCode,
    );

  function performanceOf(vertical: string, label: string) {
    const running = campaigns.filter((one) => one.vertical === vertical);
    const sum = (pick: (one: (typeof campaigns)[number]) => number | undefined) =>
      running.reduce((total, one) => total + (pick(one) ?? 0), 0);
    const impressions = sum(({ seen }) => seen?.[0]);
    const clicks = sum(({ seen }) => seen?.[1]);
    const invalidEvents = findings
      .filter(({ campaignId }) => running.some(({ id }) => id === campaignId))
      .reduce((total, { eventsRejected }) => total + eventsRejected, 0);
    return {
      vertical: label,
      impressions,
      clicks,
      ctr: share(clicks, impressions),
      spendText: inShillings(sum(({ spent }) => spent)),
      invalidEvents,
    };
  }

  function deskAnswer(): AdDesk {
    const inState = (state: string) => campaigns.filter((one) => one.state === state).length;
    return {
      globalOn: switches.some(({ key, enabled }) => key === 'GLOBAL' && enabled),
      attention: {
        pendingReview:
          inState('PENDING_REVIEW') +
          campaigns.filter(({ contentReviewState }) => contentReviewState).length,
        pausedForNoBalance: inState('PAUSED'),
        budgetExhausted: inState('EXHAUSTED'),
        openFraudFindings: findings.filter(({ state }) => state === 'OPEN').length,
      },
      pricing: {
        note: 'A product without a price in force can’t be bought.',
        unpriced: AD_PRODUCTS.filter((product) => !isPriced(product)).map((product) => ({
          ...product,
          note: 'no price in force',
        })),
      },
      analytics: {
        measurement: 'Figures of the last 30 days, without what was rejected as invalid.',
        byVertical: Object.entries(AD_VERTICAL_LABELS).map(([code, label]) =>
          performanceOf(code, label),
        ),
        assistant: {
          candidatesRetrieved: 5_120,
          impressions: 610,
          clicks: 42,
          ctr: share(42, 610),
          note: 'Vemora AI marks every sponsored suggestion.',
        },
      },
      inactivePlacements: placements.filter(({ active }) => !active),
      rules: {
        noSubscriptions: 'Nobody needs a subscription to advertise.',
        commissionSeparate: 'Commission on sales has nothing to do with advertising.',
        organicProtected: 'Organic results keep their order, whatever is paid.',
      },
      switches,
      placements,
    };
  }

  app.get('/operations/advertising/desk', (c) =>
    c.json(c.req.query('homeAudit') ? { ...deskAnswer(), ...HOME_REPORT } : deskAnswer()),
  );

  app.put('/operations/advertising/controls/:key', async (c) => {
    const { enabled = false, reason } = await bodyOf<{ enabled: boolean; reason: string }>(c);
    const found = switches.find(({ key }) => key === c.req.param('key'));
    if (!found) return refuse(404, 'There is no switch with this key.');
    reasonOf(reason);
    Object.assign(found, { enabled, set: true });
    return c.json(found);
  });

  app.post('/operations/advertising/placements/:code/active', async (c) => {
    const { active = false, reason } = await bodyOf<{ active: boolean; reason: string }>(c);
    const found = placements.find(({ placementCode }) => placementCode === c.req.param('code'));
    if (!found) return refuse(404, 'There is no placement with this code.');
    reasonOf(reason);
    found.active = active;
    return c.json(found);
  });

  app.get('/operations/advertising/prices', (c) => {
    const { vertical, includeHistory } = c.req.query();
    return c.json(
      prices.filter(
        (one) => (!vertical || one.vertical === vertical) && (includeHistory || !one.effectiveTo),
      ),
    );
  });

  app.put('/operations/advertising/prices', async (c) => {
    const sent = await bodyOf<NewAdPrice>(c);
    const { vertical = '', billingModel = '', minPrice = '', maxPrice = '', unit = '' } = sent;
    const { productCode = null, placementCode = null, defaultPrice = null } = sent;
    const reason = reasonOf(sent.reason);
    if (amountOf(minPrice, 'The lowest price') > amountOf(maxPrice, 'The highest price')) {
      return refuse(400, 'The lowest price is above the highest.');
    }
    if (placementCode && !placements.some((one) => one.placementCode === placementCode)) {
      return refuse(404, 'There is no placement with this code.');
    }
    const before = prices.find(
      (one) =>
        !one.effectiveTo &&
        one.vertical === vertical &&
        one.billingModel === billingModel &&
        one.productCode === productCode &&
        one.placementCode === placementCode,
    );
    if (before) before.effectiveTo = new Date().toISOString();
    const next: KeptAdPrice = {
      policyId: `price-${prices.length + 1}`,
      version: (before?.version ?? 0) + 1,
      vertical,
      billingModel,
      verticalLabel: AD_VERTICAL_LABELS[vertical] ?? vertical,
      billingModelLabel: AD_BILLING_LABELS[billingModel] ?? billingModel,
      productCode,
      placementCode,
      unit,
      currency: 'UGX',
      minPrice,
      maxPrice,
      defaultPrice,
      durationDays: sent.durationDays ? Number(sent.durationDays) : null,
      packageCode: sent.packageCode ?? null,
      enabled: true,
      effectiveTo: null,
      createdBy: c.var.person.id,
      reason,
    };
    prices = [next, ...prices];
    return c.json(next);
  });

  app.post('/operations/advertising/prices/:id/enabled', async (c) => {
    const { enabled = false, reason } = await bodyOf<{ enabled: boolean; reason: string }>(c);
    const found = prices.find(({ policyId }) => policyId === c.req.param('id'));
    if (!found) return refuse(404, 'This price does not exist.');
    if (found.effectiveTo) return refuse(409, 'A newer version has replaced this price.');
    reasonOf(reason);
    found.enabled = enabled;
    return c.json(found);
  });

  app.get('/operations/advertising/auction', (c) => c.json(auctionConfigs));

  app.put('/operations/advertising/auction', async (c) => {
    const { reason, vertical = null, ...model } = await bodyOf<NewAdAuctionConfig>(c);
    reasonOf(reason);
    if (amountOf(model.minRelevance, 'The relevance floor') > 1) {
      return refuse(400, 'The relevance floor is between 0 and 1.');
    }
    const versions = auctionConfigs.filter((one) => one.vertical === vertical);
    for (const one of versions) one.inForce = false;
    const next = {
      ...(model as Omit<NewAdAuctionConfig, 'reason' | 'vertical'>),
      configId: `ranking-${auctionConfigs.length + 1}`,
      vertical,
      version: versions.length + 1,
      inForce: true,
    };
    auctionConfigs = [next, ...auctionConfigs];
    return c.json(next);
  });

  app.get('/operations/advertising/lead-rules', (c) => c.json(leadRules));

  app.put('/operations/advertising/lead-rules', async (c) => {
    const { reason, ...sent } = await bodyOf<AdLeadRule & { reason: string }>(c);
    reasonOf(reason);
    const { qualifyingEvents = [], ruleCode = '' } = sent;
    const never = qualifyingEvents.find((event) => NEVER_AN_ENQUIRY.test(event));
    if (never) return refuse(400, `${never} is a view or a tap, and never an enquiry.`);
    const rule = { ...sent, ruleCode, qualifyingEvents } as AdLeadRule;
    const place = leadRules.findIndex((one) => one.ruleCode === ruleCode);
    if (place < 0) leadRules.push(rule);
    else leadRules[place] = rule;
    return c.json(rule);
  });
};
