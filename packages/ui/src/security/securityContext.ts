import { createContext, useContext } from 'react';
import type { SecurityApi } from './securityApi';

export interface SecurityContextValue {
  api: SecurityApi;
  /** Takes note of the account's method, as the service has it now. */
  noteMethod: (method: string) => void;
}

export const SecurityContext = createContext<SecurityContextValue | undefined>(undefined);

/** The calls of the nearest provider; none outside of one. */
export const useSecurityApi = (): SecurityApi | undefined => useContext(SecurityContext)?.api;
