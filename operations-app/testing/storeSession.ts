import { deviceStorage, secureStore } from '@vemora/ui';

/** Leaves a sign-in on a device on which the application has run before. */
export async function storeSession(session: unknown): Promise<void> {
  const text = typeof session === 'string' ? session : JSON.stringify(session);
  await deviceStorage.setItem('vemora.installed', '1');
  await deviceStorage.removeItem('vemora_ops_session.signed-out');
  await secureStore.set('vemora_ops_session', text, 'whileUnlocked');
}
