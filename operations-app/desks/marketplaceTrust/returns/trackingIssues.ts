import { path } from '../../../api/request';
import { rawRead } from '../../../desk-kit/tools/RawAnswer';
import { recordWith } from '../../../desk-kit/tools/storedRecord';
import { always, type Sent } from '../../../desk-kit/tools/tool';
import { asSeen } from '../../../desk-kit/write/asSeen';
import type { ToolSection } from '../ToolCards';

declare global {
  interface ReadFamilies {
    'ops-tracking-issues': true;
  }
}

const resolve = (typed: (field: string) => string) =>
  path`/operations/tracking-issues/${typed('issue')}/resolve`;

const issues = rawRead('/operations/tracking-issues', 'ops-tracking-issues');
const itsIssue = asSeen(issues, recordWith({ issueId: 'issue' }));

const correction: Sent = {
  field: ['event', 'toStatus', 'nodeType', 'nodeId'],
  of: (form) => ({
    eventId: form.toSend('event'),
    toStatus: form.toSend('toStatus'),
    nodeType: form.toSend('nodeType'),
    nodeId: form.toSend('nodeId'),
  }),
};

export const TRACKING_ISSUES: ToolSection = {
  key: 'tracking-issues',
  label: 'Tracking issues',
  refresh: ['ops-tracking-issues'],
  once: ['resolution', 'party', 'event', 'nodeType', 'nodeId'],
  cards: [
    {
      title: 'Open tracking issues',
      answer: {
        read: issues,
        failed: 'Could not load the tracking issues.',
      },
    },
    {
      title: 'Investigate and resolve',
      rows: [
        {
          fields: { issue: 'Issue id' },
          actions: [
            {
              label: 'Compare records',
              variant: 'primary',
              needs: ['issue'],
              method: 'GET',
              path: (typed) => path`/operations/tracking-issues/${typed('issue')}`,
              show: true,
            },
            {
              label: 'Investigate',
              needs: ['issue'],
              path: resolve,
              replaces: itsIssue,
              known: 'same again',
              body: { action: always('investigate') },
              ok: 'Marked as being investigated.',
            },
          ],
        },
        {
          fields: {
            resolution: 'What was found',
            party: 'Responsible party (optional)',
            event: 'Wrong event id (for a correction)',
            toStatus: 'Corrected status',
            nodeType: 'PUDO (PUDO / PUDO_STATION)',
            nodeId: 'PUDO id',
          },
          actions: [
            {
              label: 'Correct and resolve',
              variant: 'primary',
              needs: ['issue', 'resolution', 'toStatus'],
              path: resolve,
              replaces: itsIssue,
              body: {
                action: always('corrected'),
                resolution: 'resolution',
                responsibleParty: 'party',
                correction,
              },
              ok: 'Corrected. The original record is kept.',
            },
            {
              label: 'Confirm record (no change)',
              needs: ['issue', 'resolution'],
              path: resolve,
              replaces: itsIssue,
              body: {
                action: always('no_change'),
                resolution: 'resolution',
                responsibleParty: 'party',
              },
              ok: 'Resolved: record confirmed.',
            },
          ],
        },
      ],
    },
  ],
};
