/*
 * Keeps the audit trail of staff actions on sales between customers: it starts with one seeded
 * settings change and grows at the front whenever note is called.
 */
import { randomUUID } from 'node:crypto';
import type { C2cAuditEvent } from '../../../operations-app/api/personalSales/personalSalesSetup';
import { DAY, timeAgo } from '../ago';
import type { Person } from './people';

/** What staff did about the sales between customers, the latest first. */
export class PersonalSales {
  audit: C2cAuditEvent[] = [
    {
      event_id: 'sales-event-1',
      created_at: timeAgo(3 * DAY),
      action: 'SETTINGS_CHANGED',
      subject_type: 'SETTINGS',
      subject_id: 'version-4',
      actor_type: 'SYSTEM',
    },
  ];

  /**
   * An arrow property, so it keeps its this even when handed on as a plain function.
   */
  note = (by: Person, action: string, subject: string, subjectId: string, reason?: string) => {
    this.audit.unshift({
      event_id: randomUUID(),
      created_at: timeAgo(0),
      action,
      subject_type: subject,
      subject_id: subjectId,
      actor_type: 'OPERATOR',
      actor_id: by.id,
      reason,
    });
  };
}
