/*
 * Runs the review and the life of advertising campaigns, and the settling of findings. It works on
 * copies of the seed data and returns those arrays, so that code given them sees later changes
 * such as a new charge or an amount spent. A campaign leaves PENDING_REVIEW through the review
 * route, which may charge it, and afterwards moves by the table of actions. Campaigns with a
 * content review open take another path, which compares content revisions.
 */
import type { Hono } from 'hono';
import type {
  AdCampaign,
  AdCampaignAction,
  AdCampaignDecision,
} from '../../../../operations-app/api/advertising/advertising';
import { type Asking, bodyOf } from '../../area';
import {
  AD_BILLING_LABELS,
  AD_CAMPAIGNS,
  AD_CHARGES,
  AD_FINDINGS,
  AD_VERTICAL_LABELS,
  type AdCampaignSeed,
  type AdCharge,
} from '../../data/advertising';
import { refuse } from '../../refusal';
import { inShillings, reasonOf } from './adChecks';

const STATE_TEXTS: Readonly<Record<string, string>> = {
  PENDING_REVIEW: 'Waiting for review',
  ACTIVE: 'Running',
  PAUSED: 'Paused',
  EXHAUSTED: 'Budget used up',
  SCHEDULED: 'Starts later',
  REJECTED: 'Rejected',
  COMPLETED: 'Finished',
  CANCELLED: 'Stopped',
};

/**
 * Which states an action may start from and where it leads. COMPLETED and CANCELLED appear in no
 * from list, so nothing here moves a campaign out of them.
 */
const MOVES: Record<AdCampaignAction, { from: readonly string[]; to: string }> = {
  pause: { from: ['ACTIVE', 'SCHEDULED'], to: 'PAUSED' },
  resume: { from: ['PAUSED'], to: 'ACTIVE' },
  cancel: {
    from: ['PENDING_REVIEW', 'ACTIVE', 'SCHEDULED', 'PAUSED', 'EXHAUSTED', 'REJECTED'],
    to: 'CANCELLED',
  },
};

/**
 * Goes by the text FIXED anywhere in the billing model, so a new model with that word in its name
 * is charged in full on approval.
 */
const isFixedPrice = ({ billingModel }: AdCampaignSeed) => billingModel.includes('FIXED');

/** Money that a campaign holds until it is spent. */
export const heldBy = ({ state, budget, spent = 0 }: AdCampaignSeed): number =>
  ['ACTIVE', 'SCHEDULED', 'PAUSED'].includes(state) ? budget - spent : 0;

/**
 * Turns a seed into the answer, with amounts as text. Unknown codes are shown as they are instead
 * of failing. With a budget of 500,000 and 120,000 spent, remainingText is "UGX 380,000"; a
 * missing spent counts as 0.
 */
function campaignAnswer(campaign: AdCampaignSeed): AdCampaign {
  const { budget, spent = 0, seen = [0, 0, 0], vertical, billingModel, state } = campaign;
  return {
    campaignId: campaign.id,
    name: campaign.name,
    state,
    stateText: STATE_TEXTS[state] ?? state,
    verticalLabel: AD_VERTICAL_LABELS[vertical] ?? vertical,
    billingModelLabel: AD_BILLING_LABELS[billingModel] ?? billingModel,
    advertiserType: campaign.advertiserType ?? 'MERCHANT',
    advertiserId: campaign.advertiserId,
    lifetimeBudgetText: inShillings(budget),
    spentText: inShillings(spent),
    remainingText: inShillings(budget - spent),
    whatYouPay: isFixedPrice(campaign)
      ? `${inShillings(budget)} once, when the campaign is approved.`
      : null,
    contentReviewState: campaign.contentReviewState ?? null,
    contentRevision: campaign.content.contentRevision,
    impressions: seen[0],
    clicks: seen[1],
    conversions: seen[2],
  };
}

function decideContent(campaign: AdCampaignSeed, expectedRevision?: number) {
  const { content } = campaign;
  // Plays an advertiser who edits during the review, once. If the reader saw revision 3, the
  // content becomes 4 here and the decision gets a 409; after reading again, a decision with 4
  // goes through because the flag is gone.
  if (campaign.changesAgain) {
    campaign.changesAgain = undefined;
    // A new object is assigned because the campaign is a shallow copy: changing content in place
    // would also change the seed.
    campaign.content = {
      ...content,
      contentRevision: content.contentRevision + 1,
      creatives: [{ headline: 'Half a kilo with cassava, ready at six' }],
    };
  }
  // A missing revision is refused too, as undefined never equals a number.
  if (expectedRevision !== campaign.content.contentRevision) {
    refuse(409, 'The advertiser has changed this content since you read it. Review it again.');
  }
  campaign.contentReviewState = undefined;
}

/** A fixed price is charged at once. */
function decideCampaign(
  campaign: AdCampaignSeed,
  decision: AdCampaignDecision['decision'],
  charges: AdCharge[],
) {
  // Keeps a fixed price from being charged twice, since a decided campaign can't come through here
  // again.
  if (campaign.state !== 'PENDING_REVIEW') refuse(409, 'This campaign has been decided already.');
  campaign.state = decision === 'APPROVE' ? 'ACTIVE' : 'REJECTED';
  if (decision === 'REJECT' || !isFixedPrice(campaign)) return;
  const { advertiserId, budget } = campaign;
  // Spending the whole budget brings what heldBy counts to 0. A budget of 300,000 thus moves from
  // nothing held to 300,000 spent, with one charge of the same amount.
  campaign.spent = budget;
  charges.push({ id: `charge-${charges.length + 1}`, advertiserId, amount: budget });
}

/** Advertisers' campaigns, and the events that were rejected as invalid. */
export function adCampaigns(app: Hono<Asking>) {
  // The copies keep changes of state, spent or refunded out of the seeds. Nested objects are still
  // shared with them.
  const campaigns = AD_CAMPAIGNS.map((one) => ({ ...one }));
  const findings = AD_FINDINGS.map((one) => ({ ...one }));
  const charges = AD_CHARGES.map((one) => ({ ...one }));
  const find = (id: string) =>
    campaigns.find((one) => one.id === id) ?? refuse(404, 'This campaign does not exist.');

  app.get('/operations/advertising/campaigns', (c) => {
    const { state, vertical } = c.req.query();
    const found = campaigns.filter(
      (one) => (!state || one.state === state) && (!vertical || one.vertical === vertical),
    );
    return c.json(found.map(campaignAnswer));
  });

  app.get('/operations/advertising/campaigns/:id', (c) => {
    const campaign = find(c.req.param('id'));
    return c.json({ ...campaignAnswer(campaign), ...campaign.content });
  });

  app.post('/operations/advertising/campaigns/:id/review', async (c) => {
    const { decision, note = '', expectedRevision } = await bodyOf<AdCampaignDecision>(c);
    const campaign = find(c.req.param('id'));
    // The declared type says nothing about what was really sent, so the value is checked at run
    // time.
    if (decision !== 'APPROVE' && decision !== 'REJECT') refuse(400, 'Approve or reject it.');
    if (decision === 'REJECT') reasonOf(note);
    // An open content review goes first and leaves the campaign's own state alone.
    if (campaign.contentReviewState) decideContent(campaign, expectedRevision);
    else decideCampaign(campaign, decision as AdCampaignDecision['decision'], charges);
    return c.json(campaignAnswer(campaign));
  });

  // Registered after the review route, because this pattern matches "review" as well and would
  // answer it with 404.
  app.post('/operations/advertising/campaigns/:id/:action', async (c) => {
    const campaign = find(c.req.param('id'));
    const action = c.req.param('action');
    // Only own keys count, so a path such as "toString" doesn't find an inherited member.
    if (!Object.hasOwn(MOVES, action)) return refuse(404, 'There is no such action.');
    reasonOf((await bodyOf<{ reason: string }>(c)).reason);
    const { from, to } = MOVES[action as AdCampaignAction];
    if (!from.includes(campaign.state)) {
      return refuse(409, 'The campaign has moved on. This can no longer be done.');
    }
    campaign.state = to;
    return c.json(campaignAnswer(campaign));
  });

  app.get('/operations/advertising/findings', (c) => {
    const state = c.req.query('state');
    return c.json(findings.filter((one) => !state || one.state === state));
  });

  app.post('/operations/advertising/findings/:id/resolve', async (c) => {
    const { state = '', resolution } = await bodyOf<{ state: string; resolution: string }>(c);
    const finding = findings.find(({ findingId }) => findingId === c.req.param('id'));
    if (!finding) return refuse(404, 'This finding does not exist.');
    // The reason is checked while the text is being built, so a blank one leaves both note and
    // state untouched. The name of the person is kept with the reason.
    finding.note = `${finding.note} ${c.var.person.name}: ${reasonOf(resolution)}`;
    finding.state = state;
    return c.json(finding);
  });

  return { campaigns, findings, charges };
}
