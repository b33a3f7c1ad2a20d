import type { Context } from 'hono';
import type {
  AgentAccount,
  AgentApplication,
  AgentReview,
} from '../../../../operations-app/api/agents/agentAdmission';
import { type Area, type Asking, bodyOf } from '../../area';
import {
  AGENT_APPLICATIONS,
  AGENT_BUSINESSES,
  AGENT_MEMBERS,
  MASTER_AGENTS,
} from '../../data/agents';
import { CITIES } from '../../data/places';
import { writesNeed } from '../../moduleHoldersOnly';
import { pageAfter } from '../../pageAfter';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';

const ROOT = '/operations/agent-admission';
const PAGE = 4;
const MOVED_ON = 'This has changed meanwhile. Look at it again.';

const fits = (wanted: string | undefined, value: string) => wanted === 'ALL' || wanted === value;

/** Who applied to be an Agent or a Master Agent, and those who were admitted. */
export const agentAdmission: Area = (app) => {
  const applications = AGENT_APPLICATIONS();
  const accounts = { COMMERCE: AGENT_MEMBERS(), MASTER: MASTER_AGENTS() };
  writesNeed(app, 'AGENTS', [
    `${ROOT}/applications`,
    `${ROOT}/commerce-members`,
    `${ROOT}/master-businesses`,
  ]);

  const admit = ({ id, cityId, workspace, details, wards }: (typeof applications)[number]) => {
    const inviter = AGENT_BUSINESSES.find(({ code }) => code === details.invitationCode);
    accounts[workspace].unshift({
      id: `admitted-${id}`,
      cityId,
      name: details.legalName ?? details.representativeName ?? '',
      status: 'ACTIVE',
      wards: wards.map((name) => ({ name, city: { name: CITIES[cityId].name } })),
      business: null,
      eligibleBusiness: inviter ? { id: inviter.id, legal_name: inviter.legal_name } : null,
    });
  };

  app.get(`${ROOT}/applications`, (c) => {
    const { status, workspace, after } = c.req.query();
    const { page, next } = pageAfter(
      applications
        .filter(inAreaOf(c.var.person))
        .filter((one) => one.status === status && fits(workspace, one.workspace)),
      after,
      PAGE,
    );
    return c.json<{ applications: AgentApplication[]; next?: string }>({
      applications: page,
      next,
    });
  });

  app.get(`${ROOT}/applications/:id/documents/:documentId`, (c) =>
    c.json({ url: '/sandbox/identity-photos/front' }),
  );

  app.post(`${ROOT}/applications/:id/review`, async (c) => {
    const { action, version, note, ...checks } = await bodyOf<AgentReview>(c);
    const application = applications.find(({ id }) => id === c.req.param('id'));
    if (!application) return refuse(404, 'This application does not exist.');
    if (application.version !== version || application.status !== 'SUBMITTED') {
      return refuse(409, MOVED_ON);
    }
    const { businessVerified, representativeVerified, agreementVerified } = checks;
    const checked = businessVerified && representativeVerified && agreementVerified;
    if (action === 'APPROVED' && application.workspace === 'MASTER' && !checked) {
      return refuse(400, 'Confirm each check first.');
    }
    application.status = action ?? refuse(400, 'Choose a decision.');
    application.reviewNote = note;
    application.version += 1;
    if (action === 'APPROVED') admit(application);
    return c.json({});
  });

  app.get(`${ROOT}/registry`, (c) => {
    const { kind, status, after } = c.req.query();
    const { page, next } = pageAfter(
      accounts[kind === 'MASTER' ? 'MASTER' : 'COMMERCE']
        .filter(inAreaOf(c.var.person))
        .filter((one) => fits(status, one.status)),
      after,
      PAGE,
    );
    return c.json<{ rows: AgentAccount[]; next?: string }>({ rows: page, next });
  });

  const change = async (c: Context<Asking>, rows: AgentAccount[]) => {
    const sent = await bodyOf<{
      status: string;
      expectedStatus: string;
      businessId: string | null;
      expectedBusinessId: string | null;
    }>(c);
    const account = rows.find(({ id }) => id === c.req.param('id'));
    if (!account) return refuse(404, 'This account does not exist.');
    if (account.status !== sent.expectedStatus) return refuse(409, MOVED_ON);
    if (account.status === 'REVOKED') return refuse(409, 'Access was revoked for good.');
    if (sent.status) {
      account.status = sent.status;
      return c.json({});
    }
    if ((account.business?.id ?? null) !== sent.expectedBusinessId) return refuse(409, MOVED_ON);
    if (sent.businessId && sent.businessId !== account.eligibleBusiness?.id) {
      return refuse(400, 'This Agent was not invited by that business.');
    }
    account.business = sent.businessId ? account.eligibleBusiness : null;
    return c.json({});
  };
  app.patch(`${ROOT}/commerce-members/:id`, (c) => change(c, accounts.COMMERCE));
  app.patch(`${ROOT}/master-businesses/:id/status`, (c) => change(c, accounts.MASTER));
};
