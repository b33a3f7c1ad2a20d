import { useQueryClient } from '@tanstack/react-query';
import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import type { OperationsSession } from './session';
import { createSessionKeeper, type SessionState } from './sessionKeeper';
import { watchSessionExpiry } from './watchSessionExpiry';

export interface AuthContextValue extends Omit<SessionState, 'generation'> {
  /** Restores the stored session again. */
  retryRestore: () => void;
  /** Forgets the stored session and starts signed out. */
  resetRestore: () => void;
  /**
   * Adopts and stores a session; settles when it is stored. Does nothing when another sign-in or
   * sign-out has happened since this value was offered.
   */
  login: (session: OperationsSession) => Promise<void>;
  /** Tells the worker of this session, once it has ended, what became of their last step. */
  tellAtEnd: (words: string) => void;
  /** Ends the session here at once, and at the service as well as can be. */
  logout: () => void;
}

const AuthContext = createContext<AuthContextValue | null>(null);

/** Restores, adopts and ends the signed-in session for everything inside it. */
export function AuthProvider({ children }: { children?: ReactNode }) {
  const queryClient = useQueryClient();
  const [keeper] = useState(() => createSessionKeeper(() => queryClient.clear()));
  const { generation, ...state } = useSyncExternalStore(keeper.subscribe, keeper.current);
  const { session } = state;

  useEffect(() => keeper.start(), [keeper]);
  useEffect(
    () =>
      session ? watchSessionExpiry(session.expiresAt, () => keeper.expire(session)) : undefined,
    [keeper, session],
  );

  const value: AuthContextValue = {
    ...state,
    retryRestore: keeper.retryRestore,
    resetRestore: keeper.resetRestore,
    login: (newSession) => keeper.login(newSession, generation),
    tellAtEnd: (words) => keeper.tellAtEnd(words, session),
    logout: keeper.logout,
  };
  return <AuthContext value={value}>{children}</AuthContext>;
}

export function useAuth(): AuthContextValue {
  const value = useContext(AuthContext);
  if (!value) throw new Error('useAuth must be used within AuthProvider');
  return value;
}
