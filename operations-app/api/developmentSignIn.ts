import type { SignInAnswer } from '@vemora/ui';
import { post } from './request';

/** Signs in without a Google account, against a service under development. Release builds refuse. */
export const devLogin = async (actorType: 'OPERATOR' | 'CUSTOMER', phone: string) => {
  if (!__DEV__) throw new Error('This sign-in is only for development.');
  return post<SignInAnswer>('/auth/dev-login', { actorType, phone }, 'same again');
};
