/*
 * Grants and revokes administrator access. Each grant stays in one list as history, and those
 * without a revocation date are in force. The flag on the person's profile is switched together
 * with the grant, so the two have to be changed in the same place.
 */
import type { OperationsAdmins } from '../../../../operations-app/api/settings/operationsAdmins';
import { administratorsOnly } from '../../administratorsOnly';
import { type Area, bodyOf } from '../../area';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';

/** Who administers the platform. */
export const operationsAdmins: Area = (app, world) => {
  const grants: OperationsAdmins['history'] = ['ceo', 'admin'].map((operator_id, index) => ({
    grant_id: `grant-${index + 1}`,
    operator_id,
    granted_at: '2026-01-12T08:30:00Z',
    granted_by: 'platform',
  }));
  // Worked out on each call, since grants and revocations change the result between requests.
  const inForce = () => grants.filter(({ revoked_at }) => !revoked_at);

  app.get('/operations/operations-admins', (c) => {
    administratorsOnly(c.var.person);
    const admins = inForce().map((grant) => ({
      ...grant,
      operator_name: world.person(grant.operator_id)?.name,
    }));
    return c.json({ admins, history: grants });
  });

  app.post('/operations/operations-admins', async (c) => {
    administratorsOnly(c.var.person);
    const { operatorId = '', reason } = await bodyOf<{ operatorId: string; reason: string }>(c);
    const person = world.person(operatorId);
    if (!person) return refuse(404, 'There is no verified account with this id.');
    demandReason(reason);
    // Keeps it to one grant in force per person, so that one revocation is enough to end the
    // access.
    if (inForce().some(({ operator_id }) => operator_id === operatorId)) {
      return refuse(409, `${person.name} is an administrator already.`);
    }
    // Grants are never removed, so the length gives a fresh id: after the first two comes grant-3.
    grants.unshift({
      grant_id: `grant-${grants.length + 1}`,
      operator_id: operatorId,
      granted_at: new Date().toISOString(),
      granted_by: c.var.person.id,
    });
    person.profile.admin = true;
    return c.json({});
  });

  app.post('/operations/operations-admins/:grantId/revoke', async (c) => {
    administratorsOnly(c.var.person);
    // Searches only grants in force, so an unknown id and a revoked one get the same 404.
    const grant = inForce().find(({ grant_id }) => grant_id === c.req.param('grantId'));
    if (!grant) return refuse(404, 'This access has been revoked already.');
    // Keeps at least one grant in force; without it nobody could be left to grant access again.
    if (inForce().length === 1) return refuse(409, 'The last administrator has to stay.');
    grant.revoked_at = new Date().toISOString();
    grant.revoked_by = c.var.person.id;
    const person = world.person(grant.operator_id);
    if (person) person.profile.admin = false;
    return c.json({});
  });
};
