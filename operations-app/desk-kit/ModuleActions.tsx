import { createContext, type ReactNode, useContext } from 'react';
import type { OperationsModule } from '../api/vocabulary';
import { useModulePanel, useWorkerModules } from './workspaceAccess';

/** For actions whose right isn't one module: `<ActionsHeld value={!me}>`. */
export const ActionsHeld = createContext(false);

/** Whether it can't be told now if the worker may take the actions around. Their buttons hide meanwhile. */
export const useActionsHeld = (): boolean => useContext(ActionsHeld);

interface Props {
  module: OperationsModule;
  children: ReactNode;
}

/**
 * Actions for workers who hold a module. They stay while that can't be told, for what was typed into them:
 * an open `DecisionDialog` holds its Confirm, and buttons ask `useActionsHeld`.
 */
export function ModuleActions({ module, children }: Props) {
  const held = !useWorkerModules().has(module);
  return useModulePanel(module) ? <ActionsHeld value={held}>{children}</ActionsHeld> : null;
}
