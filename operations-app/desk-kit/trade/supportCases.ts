/** What staff read for the state of a support case. */
export const SUPPORT_STATUS: Readonly<Record<string, string>> = {
  QUEUED: 'Waiting for help',
  ASSIGNED: 'Being helped',
  ESCALATED: 'Sent for more help',
  RESOLVED: 'Resolved',
  REOPENED: 'Needs help again',
};

/** What staff read for the priority of a support case. */
export const SUPPORT_PRIORITY: Readonly<Record<string, string>> = {
  URGENT: 'Urgent',
  HIGH: 'High',
  NORMAL: 'Normal',
  LOW: 'Low',
};
