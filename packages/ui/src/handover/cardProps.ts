import type { HandoverApi } from './handoverApi';
import type { HandoverMode } from './handoverModes';
import type { HandoverRecord } from './handoverRecords';

/** What every card of a handover panel is given. */
export interface CardProps {
  api: HandoverApi;
  mode: HandoverMode;
  /** Whether what the card shows may be acted on now. */
  online: boolean;
  /** Tells on the panel what was done, and reads everything again. */
  onDone: (text: string) => void;
  onFailed: (error: unknown) => void;
  readAgain: () => void;
}

export interface HandoverCardProps extends CardProps {
  handover: HandoverRecord;
}
