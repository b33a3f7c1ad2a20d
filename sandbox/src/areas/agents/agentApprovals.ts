import type {
  ReceivingAccount,
  SettlementPolicy,
} from '../../../../operations-app/api/agents/agentAdmission';
import { type Area, bodyOf } from '../../area';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';

const ROOT = '/operations/agent-admission';

const hasAuthority = ({ profile }: Person) =>
  ['AGENTS', 'FINANCE'].every((module) => profile.modules?.some((held) => held === module));

/** What Agents and their sellers earn, and on which accounts they receive it. */
export const agentApprovals: Area = (app) => {
  const waiting: { id: string; by: string }[] = [];
  const authorised = (person: Person) => {
    if (!hasAuthority(person)) refuse(403, 'Only a Finance administrator can approve this.');
    return person;
  };

  app.get(`${ROOT}/commercial-authority`, (c) => c.json({ allowed: hasAuthority(c.var.person) }));

  app.post(`${ROOT}/settlement-policy`, async (c) => {
    authorised(c.var.person);
    const { effectiveFrom = '', masterBps = -1 } = await bodyOf<SettlementPolicy>(c);
    if (Number.isNaN(Date.parse(effectiveFrom))) refuse(400, 'Enter the date with its timezone.');
    if (masterBps < 0 || masterBps > 10_000) refuse(400, 'The rate is between 0 and 100 percent.');
    return c.json({ id: 'settlement-policy-2', status: 'SCHEDULED' });
  });

  app.post(`${ROOT}/receiving-accounts`, async (c) => {
    const { id: by } = authorised(c.var.person);
    const { msisdn = '', owner, provider } = await bodyOf<ReceivingAccount>(c);
    if (!owner || !provider) refuse(400, 'Choose the owner and the provider.');
    if (!/^\+?\d{9,13}$/.test(msisdn)) refuse(400, 'Enter the receiving number as +256…');
    const id = `receiving-${waiting.length + 1}`;
    waiting.push({ id, by });
    return c.json({ id, status: 'PENDING' });
  });

  app.post(`${ROOT}/receiving-accounts/:id/approve`, (c) => {
    const { id: by } = authorised(c.var.person);
    const account = waiting.find(({ id }) => id === c.req.param('id'));
    if (!account) return refuse(404, 'No receiving account waits under this reference.');
    if (account.by === by) return refuse(403, 'A different Finance administrator must confirm it.');
    waiting.splice(waiting.indexOf(account), 1);
    return c.json({ id: account.id, status: 'VERIFIED' });
  });

  app.post(`${ROOT}/seller-listings/:id/approve`, async (c) => {
    authorised(c.var.person);
    const { customerId } = await bodyOf<{ customerId: string }>(c);
    if (!customerId) refuse(400, 'Name the seller.');
    return c.json({ listingId: c.req.param('id'), status: 'APPROVED' });
  });
};
