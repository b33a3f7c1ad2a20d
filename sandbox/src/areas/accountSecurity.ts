/*
 * Registers the sign-in and security routes on the app and changes the signed-in person's record
 * directly. The handlers take the person and session from the request context, and the change
 * routes note a security event once the change is made. Codes work in two calls: a send-code route
 * sends one under a text key, and a later route checks it under the same key before it touches the
 * person. Linking Google also takes two calls, start and finish. Refusals cut a handler short, so
 * the checks stand before the changes.
 */
import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { type Area, type Asking, bodyOf } from '../area';
import { masked } from '../masked';
import { refuse } from '../refusal';
import { demandStepUp } from '../stepUp';
import type { Person } from '../world/people';
import type { Session } from '../world/world';

type ContactChange = { channel: string; value: string; code: string };

/**
 * The current device is found by object identity, not by id, so the session list has to hold the
 * same object that the request context carries. A copy would show as another device.
 */
const deviceSession = (session: Session, current: Session) => ({
  id: session.id,
  current: session === current,
  deviceLabel: session.device.label,
  platform: session.device.platform,
  app: session.app,
  lastActiveAt: new Date(session.lastActiveAt).toISOString(),
});

const emailOf = (value = '') =>
  /^\S+@\S+\.\S+$/.test(value) ? value : refuse(400, 'Enter a valid email address.');

/** "Sign-in & security": how the person signs in, on which devices, and how they are reached. */
export const accountSecurity: Area = (app, world) => {
  // Looks through main addresses and extra contacts of the whole world, the asking person
  // included. The person's own main address is let through by the last condition, but an address
  // that is already among their extra contacts is refused.
  const refuseTakenContact = (person: Person, value: string) => {
    const taken = Object.values(world.people).some(
      ({ email, extraContacts }) =>
        email === value || extraContacts.some((contact) => contact.value === value),
    );
    if (taken && value !== person.email) refuse(400, 'Another Vemora account uses this address.');
  };

  // Shared by the security page and the Google route, so both show the same state. The destination
  // is the person's own account email, masked, and null while nothing is linked.
  const googleOf = ({ googleLinked, email }: Person) => ({
    linked: googleLinked,
    destination: googleLinked ? masked(email) : null,
  });

  // Notes the event with the device of the session that made the request, which for a revoked
  // session is not the device that was signed out.
  const happened = (c: Context<Asking>, type: string) =>
    world.noteSecurityEvent(c.var.person, type, c.var.session.device);

  app.get('/auth/vemora/security', (c) => {
    const { person, session } = c.var;
    return c.json({
      signIn: googleOf(person),
      twoStep: {
        enabled: person.twoStep,
        destination: person.twoStep ? masked(person.email) : null,
        availableChannels: ['EMAIL'],
      },
      sessions: world.sessionsOf(person).map((held) => deviceSession(held, session)),
      contacts: {
        email: { destination: person.email, verified: true },
        whatsapp: { destination: person.phone, verified: false },
      },
      extraContacts: person.extraContacts.map(({ id, channel, value }) => ({
        id,
        channel,
        destination: value,
      })),
      recentActivity: person.activity.slice(0, 5),
    });
  });

  app.get('/auth/vemora/security/activity', (c) => c.json(c.var.person.activity));

  app.get('/auth/vemora/security/google', (c) =>
    c.json({ available: true, ...googleOf(c.var.person) }),
  );

  app.post('/auth/vemora/security/google/link', async (c) => {
    const { person } = c.var;
    // Comes before the step-up, so that nobody has to prove who they are for a link that can't be
    // made.
    if (person.googleLinked) refuse(409, 'A Google account is linked already.');
    demandStepUp(c, 'link your Google account');
    const started = await bodyOf<{ app: string; returnUri: string }>(c);
    // linkFor stands after the spread so that a field of that name in the body can't replace the
    // signed-in person's id.
    return c.json(world.google.start(c.req.url, { ...started, linkFor: person.id }));
  });

  app.post('/auth/vemora/security/google/finish', async (c) => {
    const { person } = c.var;
    const { finishToken, returnCode } = await bodyOf<{ finishToken: string; returnCode: string }>(
      c,
    );
    const { personId } = world.google.finish(finishToken, returnCode, person.id);
    // No person id means that the Google sign-in was given up: the answer is CANCELLED, and
    // neither the link nor an event is recorded.
    if (!personId) return c.json({ status: 'CANCELLED' });
    if (personId !== person.id) refuse(409, 'This Google account opens another Vemora account.');
    person.googleLinked = true;
    happened(c, 'GOOGLE_LINKED');
    return c.json({ status: 'LINKED', destination: masked(person.email) });
  });

  // The key "two-step" plus person id must be built the same way in the enable route, or the code
  // sent here would not be found there.
  app.post('/auth/vemora/security/two-step/send-code', (c) =>
    c.json(world.codes.send(`two-step ${c.var.person.id}`)),
  );

  app.post('/auth/vemora/security/two-step/enable', async (c) => {
    const { code } = await bodyOf<{ code: string }>(c);
    // The result is not used, so a wrong code can stop the lines below only by ending the request.
    world.codes.check(`two-step ${c.var.person.id}`, code);
    c.var.person.twoStep = true;
    happened(c, 'TWO_STEP_ENABLED');
    return c.json({});
  });

  app.post('/auth/vemora/security/two-step/disable', (c) => {
    demandStepUp(c, 'turn off two-step verification');
    c.var.person.twoStep = false;
    happened(c, 'TWO_STEP_DISABLED');
    return c.json({});
  });

  app.post('/auth/vemora/security/sessions/sign-out-others', (c) => {
    const { person, session } = c.var;
    // Both conditions matter: the first keeps other people's sessions alive, the second keeps the
    // one that is asking.
    const signedOut = world.endSessions((held) => held.personId === person.id && held !== session);
    happened(c, 'OTHER_SESSIONS_REVOKED');
    return c.json({ signedOut });
  });

  app.delete('/auth/vemora/security/sessions/:id', (c) => {
    // Matching the person as well as the id means that someone else's session id ends nothing and
    // gets the same 404 as an unknown one.
    const ended = world.endSessions(
      ({ id, personId }) => id === c.req.param('id') && personId === c.var.person.id,
    );
    if (!ended) refuse(404, 'That device is signed out already.');
    happened(c, 'SESSION_REVOKED');
    return c.json({});
  });

  // Changing the main address and adding a further one send their codes in the same way. The key
  // holds person and address, so a code belongs to the address it was sent to.
  for (const path of ['contact/send-code', 'contacts/send-code']) {
    app.post(`/auth/vemora/security/${path}`, async (c) => {
      const value = emailOf((await bodyOf<ContactChange>(c)).value);
      refuseTakenContact(c.var.person, value);
      return c.json(world.codes.send(`contact ${c.var.person.id} ${value}`));
    });
  }

  app.post('/auth/vemora/security/contact/confirm', async (c) => {
    const { channel, value = '', code } = await bodyOf<ContactChange>(c);
    const { person, session } = c.var;
    if (channel === 'WHATSAPP') {
      // An empty value removes the number: null is stored and WHATSAPP_REMOVED is noted instead of
      // WHATSAPP_CHANGED.
      person.phone = value || null;
      happened(c, value ? 'WHATSAPP_CHANGED' : 'WHATSAPP_REMOVED');
      return c.json({});
    }
    world.codes.check(`contact ${person.id} ${value}`, code);
    person.email = value;
    // A new sign-in address signs out the person's other devices, while the session that confirmed
    // it stays.
    world.endSessions((held) => held.personId === person.id && held !== session);
    happened(c, 'EMAIL_CHANGED');
    return c.json({});
  });

  app.post('/auth/vemora/security/contacts', async (c) => {
    const { channel = 'EMAIL', value = '', code } = await bodyOf<ContactChange>(c);
    world.codes.check(`contact ${c.var.person.id} ${value}`, code);
    // The random id is what the delete route below matches, so a contact can be removed without
    // sending its address.
    c.var.person.extraContacts.push({ id: randomUUID(), channel, value });
    happened(c, 'EMAIL_ADDED');
    return c.json({});
  });

  app.delete('/auth/vemora/security/contacts/:id', (c) => {
    const { person } = c.var;
    person.extraContacts = person.extraContacts.filter(({ id }) => id !== c.req.param('id'));
    happened(c, 'EMAIL_REMOVED');
    return c.json({});
  });
};
