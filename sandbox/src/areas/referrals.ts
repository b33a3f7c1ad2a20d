import { randomUUID } from 'node:crypto';
import { type Area, bodyOf } from '../area';

const REFERRAL_CODE = /^[A-Z2-9]{6,16}$/;

/** Invitation codes, asked about before anybody has signed in. */
export const referrals: Area = (app) => {
  app.post('/invite-earn/validate', async (c) => {
    const { code = '' } = await bodyOf<{ code: string }>(c);
    return c.json({ valid: REFERRAL_CODE.test(code) });
  });

  app.post('/invite-earn/capture', async (c) => {
    const { code = '', visitorToken = randomUUID() } = await bodyOf<Record<string, string>>(c);
    return c.json({ visitorToken, captured: REFERRAL_CODE.test(code) });
  });
};
