import { Row } from '@vemora/ui';
import { createContext, type ReactNode, useId } from 'react';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useSalesWork } from './salesWork';

/** The group to which a `SendButton` belongs, if any. */
export const SalesActionsContext = createContext<string | undefined>(undefined);

/** Buttons far down a page: how their decision ended is told here too. */
export function SalesActions({ children }: { children: ReactNode }) {
  const id = useId();
  const { sentBy, outcome } = useSalesWork();
  return (
    <SalesActionsContext value={id}>
      <Row wrap gap={2}>
        {children}
      </Row>
      <Outcome of={{ outcome: sentBy === id ? outcome : undefined }} tone="success" />
    </SalesActionsContext>
  );
}
