const POLICY_REASONS = ['MESSAGE_NOT_SENT', 'MESSAGING_RESTRICTED'] as const;

/** The service refused a message under its messaging policy. */
export interface MessagingPolicyFailure {
  /** This one message was held back, or its sender may not write for now. */
  reason: (typeof POLICY_REASONS)[number];
  message: string;
  incidentId?: string;
  restrictionId?: string;
}

type Fields = Partial<Record<string, unknown>>;

const fieldsOf = (value: unknown): Fields =>
  typeof value === 'object' && value !== null ? (value as Fields) : {};

const textOf = (value: unknown): string | undefined =>
  typeof value === 'string' ? value : undefined;

/** Reads a policy refusal out of any failure; gives nothing for other failures. */
export function messagingPolicyError(error: unknown): MessagingPolicyFailure | undefined {
  const failure = fieldsOf(error);
  const body = fieldsOf(failure.body ?? failure.data);
  const reason = POLICY_REASONS.find((known) => known === body.reason);
  if (!reason) return undefined;
  return {
    reason,
    message: String(body.error || failure.message || ''),
    incidentId: textOf(body.incident_id),
    restrictionId: textOf(body.restriction_id),
  };
}
