/*
 * Takes a person from Google's answer to an open session, with further steps where their state
 * asks for them. After Google, a person without an account must sign up, an unlinked account must
 * be confirmed by a code, and two-step asks for a code of its own. Each pending step lives in the
 * `waiting` map under a random token that the client sends back, and sent codes are tied to that
 * same token. A step checks first and removes its token afterwards, so a refused try leaves the
 * step waiting.
 */
import { createHash, randomUUID } from 'node:crypto';
import { type Area, bodyOf } from '../area';
import { ADMINISTRATIVE_UNITS, COUNTRY, REGIONS } from '../data/places';
import { masked } from '../masked';
import { refuse } from '../refusal';
import { sessionAnswer } from '../sessionAnswer';
import type { Person } from '../world/people';
import { RIGHT_CODE } from '../world/sentCodes';
import type { Device } from '../world/world';

/** A sign-in that needs something more of the person: the step it waits at, and whose it is. */
type Waiting = { step: 'SIGN_UP' | 'LINK' | 'TWO_STEP'; person: Person; app: string };

type Registration = {
  googleSignupToken: string;
  fullName: string;
  dateOfBirth: string;
  phoneNumber: string;
  region: string;
  administrativeUnitId: string;
  invitationCode: string;
  device: Device;
};

type FinishedGoogle = { finishToken: string; returnCode: string; device: Device };
/**
 * Shared by the link and two-step routes: each reads its own token field, and the resend routes
 * need no code.
 */
type SentCode = { linkToken: string; challengeToken: string; code: string; device: Device };

/**
 * Capitals and the digits 2 to 9 are allowed, 0 and 1 are not: `ABC234` passes, `ABC123` fails.
 */
const INVITATION = /^(W[A-Z2-9]{10}|[A-Z2-9]{6,16})$/;

/** What the service itself refuses in a registration, and the field that it is about. */
function registrationProblem(details: Partial<Registration>) {
  const { fullName = '', dateOfBirth = '', phoneNumber = '', invitationCode } = details;
  // Unit and region must match in the same entry, so a real unit sent with another region fails.
  const livesInRegion = ADMINISTRATIVE_UNITS.some(
    ({ unitId, region }) => unitId === details.administrativeUnitId && region === details.region,
  );
  // Order matters: the first failing test is the one reported. A name of one letter together with
  // a bad phone number gives just the `fullName` error. An invitation code may be left out, but
  // one that is sent must fit the pattern.
  const problems = [
    [fullName.trim().length >= 2, 'fullName', 'Enter your full name.'],
    [/^\d{4}-\d\d-\d\d$/.test(dateOfBirth), 'dateOfBirth', 'Choose a valid date of birth.'],
    [/^\+\d{8,15}$/.test(phoneNumber), 'phoneNumber', 'Enter a valid phone number.'],
    [livesInRegion, 'administrativeUnitId', 'Choose your district or city.'],
    [
      !invitationCode || INVITATION.test(invitationCode),
      'invitationCode',
      'This invitation code is not valid.',
    ],
  ] as const;
  const problem = problems.find(([fine]) => !fine);
  return problem && { field: problem[1], error: problem[2] };
}

/** Signing in with Google, and the steps that some people must take before they are in. */
export const signIn: Area = (app, world) => {
  const waiting = new Map<string, Waiting>();

  const waitAt = (step: Waiting['step'], person: Person, appCode: string) => {
    const token = randomUUID();
    waiting.set(token, { step, person, app: appCode });
    return token;
  };

  // A token waiting at another step is refused just like an unknown one, so a link token does not
  // open the two-step route. Looking a token up does not use it up.
  const waitingAt = (step: Waiting['step'], token = '') => {
    const found = waiting.get(token);
    if (found?.step === step) return found;
    return refuse(410, 'This sign-in has expired. Start again.', { code: 'AUTH_FLOW_EXPIRED' });
  };

  const enter = (person: Person, appCode: string, device?: Device) => {
    world.noteSecurityEvent(person, 'SIGNED_IN_GOOGLE', device);
    return sessionAnswer(world.openSession(person, appCode, device));
  };

  const enterOrAskForCode = (person: Person, appCode: string, device?: Device) => {
    if (!person.twoStep) return enter(person, appCode, device);
    // One token names both the waiting step and the code sent for it, so the later check must use
    // this same token.
    const challengeToken = waitAt('TWO_STEP', person, appCode);
    return {
      twoStepRequired: true,
      challengeToken,
      channel: 'EMAIL',
      destination: masked(person.email),
      ...world.codes.send(challengeToken),
    };
  };

  app.get('/auth/vemora/countries', (c) => c.json([COUNTRY]));
  app.get('/auth/vemora/administrative-units', (c) =>
    c.json({
      regions: REGIONS.map(({ region, name }) => ({ region, name })),
      units: ADMINISTRATIVE_UNITS,
    }),
  );

  app.post('/auth/vemora/google/start', async (c) => {
    // Renamed because `app` is the router here.
    const { app: appCode, returnUri } = await bodyOf<{ app: string; returnUri: string }>(c);
    return c.json(world.google.start(c.req.url, { app: appCode, returnUri }));
  });

  app.post('/auth/vemora/google/finish', async (c) => {
    const { finishToken, returnCode, device } = await bodyOf<FinishedGoogle>(c);
    const { personId, app: appCode } = world.google.finish(finishToken, returnCode);
    const person = personId && world.person(personId);
    if (!person) return c.json({ status: 'CANCELLED' });
    // The tests build on each other: an account comes before its Google link, and the link before
    // two-step.
    if (!person.account) {
      return c.json({
        status: 'SIGNUP_REQUIRED',
        googleSignupToken: waitAt('SIGN_UP', person, appCode),
        email: person.email,
        fullName: person.name,
        registrationIdentity: createHash('sha256').update(person.email).digest('hex'),
      });
    }
    if (!person.googleLinked) {
      const linkToken = waitAt('LINK', person, appCode);
      const destination = masked(person.email);
      return c.json({
        status: 'LINK_REQUIRED',
        linkToken,
        destination,
        ...world.codes.send(linkToken),
      });
    }
    // The status is SIGNED_IN even when `result` is a two-step challenge, so a client must look
    // for `twoStepRequired`.
    return c.json({ status: 'SIGNED_IN', result: enterOrAskForCode(person, appCode, device) });
  });

  app.post('/auth/vemora/google/signup', async (c) => {
    const details = await bodyOf<Registration>(c);
    const { person, app: appCode } = waitingAt('SIGN_UP', details.googleSignupToken);
    const { fullName = '', phoneNumber = '' } = details;
    const wrong = registrationProblem(details);
    // Refusals up to the deletion below leave the token in place, so the form can be corrected and
    // sent again.
    if (wrong) refuse(400, wrong.error, { field: wrong.field });
    if (
      Object.values(world.people).some((other) => other !== person && other.phone === phoneNumber)
    ) {
      refuse(400, 'Another Vemora account uses this phone number.', { field: 'phoneNumber' });
    }
    waiting.delete(details.googleSignupToken ?? '');
    Object.assign(person, { name: fullName, phone: phoneNumber, account: 'CUSTOMER' });
    world.noteSecurityEvent(person, 'ACCOUNT_CREATED', details.device);
    // `enter` is not used here, since it would note a Google sign-in besides the new account.
    return c.json(sessionAnswer(world.openSession(person, appCode, details.device)));
  });

  app.post('/auth/vemora/google/link/verify', async (c) => {
    const { linkToken = '', code, device } = await bodyOf<SentCode>(c);
    const { person, app: appCode } = waitingAt('LINK', linkToken);
    // The lines below link the account without looking at the code again, so they rely on this
    // call to stop a wrong one.
    world.codes.check(linkToken, code);
    waiting.delete(linkToken);
    person.googleLinked = true;
    world.noteSecurityEvent(person, 'GOOGLE_LINKED', device);
    // A newly linked person with two-step on gets a second token and code here.
    return c.json(enterOrAskForCode(person, appCode, device));
  });

  app.post('/auth/vemora/google/link/resend', async (c) => {
    const { linkToken = '' } = await bodyOf<SentCode>(c);
    // Called for its refusal alone, so that no code goes out for a step that is not waiting.
    waitingAt('LINK', linkToken);
    return c.json(world.codes.send(linkToken));
  });

  app.post('/auth/vemora/login/two-step', async (c) => {
    const { challengeToken = '', code, device } = await bodyOf<SentCode>(c);
    const { person, app: appCode } = waitingAt('TWO_STEP', challengeToken);
    // Noted before the check, because a wrong code is expected to end the request there.
    if (code !== RIGHT_CODE) world.noteSecurityEvent(person, 'SIGN_IN_FAILED', device);
    world.codes.check(challengeToken, code);
    waiting.delete(challengeToken);
    // enterOrAskForCode would find `twoStep` still on and ask for yet another code.
    return c.json(enter(person, appCode, device));
  });

  app.post('/auth/vemora/login/two-step/resend', async (c) => {
    const { challengeToken = '' } = await bodyOf<SentCode>(c);
    waitingAt('TWO_STEP', challengeToken);
    return c.json(world.codes.send(challengeToken));
  });

  app.post('/auth/logout', (c) => {
    // Compared by identity, so the person's other sessions stay open.
    world.endSessions((session) => session === c.var.session);
    return c.json({});
  });
};
