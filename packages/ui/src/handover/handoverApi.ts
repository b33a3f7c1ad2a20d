import type { HandoverCandidateGroup, HandoverDecision, HandoverRecord } from './handoverRecords';

export interface HandoverStart {
  receiverType: string;
  receiverId: string;
  legIds: string[];
  /** The same for a start that is sent again. */
  clientRequestId: string;
}

export interface HandoverDecisions {
  /** Of the handover as it was seen. */
  version: HandoverRecord['version'];
  decisions: { itemId: string; decision: HandoverDecision; note?: string }[];
}

export interface DecisionsAnswer {
  status: string;
  /** For the receiver to read to the sender. */
  handover_pin?: string | null;
  handover_pin_expires_at?: string | null;
}

/**
 * How an application asks its service about handovers. What fails is an error with words for people; one
 * of the network monitor, or with the service's `status`, also tells whether it may have gone through.
 */
export interface HandoverApi {
  list(): Promise<{ outgoing: HandoverRecord[]; incoming: HandoverRecord[] }>;
  candidates(): Promise<HandoverCandidateGroup[]>;
  start(handover: HandoverStart): Promise<unknown>;
  decide(handoverId: string, decisions: HandoverDecisions): Promise<DecisionsAnswer>;
  /** Where absent, no photos are offered. */
  addPhoto?(
    handoverId: string,
    itemId: string,
    base64: string,
  ): Promise<{ items: { item_id: string; photos?: unknown[] | null }[] }>;
  confirmPin(handoverId: string, pin: string): Promise<{ status: string }>;
  cancel(handoverId: string): Promise<unknown>;
}
