import { type Area, bodyOf } from '../area';
import { masked } from '../masked';
import { refuse } from '../refusal';
import { demandStepUp, hasSecret } from '../stepUp';

const METHODS_WITHOUT_SECRET = ['NONE', 'DEVICE_FINGERPRINT', 'DEVICE_FACE', 'DEVICE_UNLOCK'];
const CONFIRMED_FOR_MS = 5 * 60_000;

const isPin = (secret: string) => /^\d{4,6}$/.test(secret);
const isPattern = (secret: string) =>
  /^[1-9](-[1-9]){3,8}$/.test(secret) && new Set(secret).size === (secret.length + 1) / 2 + 1;

/** How the person locks the application, and how they prove who they are before a sensitive step. */
export const stepUp: Area = (app, world) => {
  app.get('/auth/security', (c) => c.json({ method: c.var.person.lock.method }));

  app.put('/auth/security/method', async (c) => {
    const { method = '' } = await bodyOf<{ method: string }>(c);
    if (!METHODS_WITHOUT_SECRET.includes(method))
      refuse(400, 'Choose another way to lock the app.');
    // Otherwise whoever holds the unlocked phone could take the lock off.
    if (hasSecret(c.var.person)) demandStepUp(c, 'change how the app is locked');
    c.var.person.lock = { method };
    return c.json({});
  });

  app.put('/auth/security/secret', async (c) => {
    const { kind, secret = '' } = await bodyOf<{ kind: string; secret: string }>(c);
    if (kind === 'PIN' ? !isPin(secret) : !isPattern(secret)) {
      refuse(400, kind === 'PIN' ? 'Use 4 to 6 digits.' : 'Join 4 to 9 different dots.');
    }
    if (hasSecret(c.var.person)) demandStepUp(c, 'change how the app is locked');
    c.var.person.lock = { method: kind === 'PIN' ? 'APP_PIN' : 'APP_PATTERN', secret };
    return c.json({});
  });

  app.post('/auth/step-up/request-code', (c) => {
    const { person } = c.var;
    world.codes.send(`step-up ${person.id}`);
    return c.json({ phone_hint: masked(person.phone ?? person.email) });
  });

  app.post('/auth/step-up', async (c) => {
    const { secret, code } = await bodyOf<{ secret: string; code: string }>(c);
    const { person, session } = c.var;
    if (secret === undefined) world.codes.check(`step-up ${person.id}`, code);
    else if (!hasSecret(person) || secret !== person.lock.secret) {
      refuse(400, 'That is not right. Try again.');
    }
    session.confirmedUntil = Date.now() + CONFIRMED_FOR_MS;
    return c.json({});
  });
};
