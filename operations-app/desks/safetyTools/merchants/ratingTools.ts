import { path } from '../../../api/request';
import { recordWith } from '../../../desk-kit/tools/storedRecord';
import type { ToolCardData } from '../../../desk-kit/tools/ToolCard';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { reviewPolicies, serviceReviews } from '../queries';

export const RATING_TOOLS: ToolCardData[] = [
  {
    title: 'Reported reviews and signals',
    note: 'Hide only for SPAM, THREAT, HARASSMENT, PERSONAL_INFORMATION, FRAUD_OR_MANIPULATION, UNRELATED or COORDINATED_MANIPULATION. A negative review is not a reason. A customer deletion cannot be restored.',
    answer: { read: serviceReviews, failed: 'Could not load the reported reviews.' },
  },
  {
    title: 'Moderate',
    rows: [
      {
        fields: {
          rvid: 'Review id',
          rva: 'hide / restore / dismiss_report',
          rvr: 'Reason',
          rvn: 'Note',
        },
        actions: [
          {
            label: 'Apply',
            variant: 'primary',
            needs: ['rvid', 'rva'],
            path: (typed) =>
              path`/operations/marketplace-trust/service-reviews/${typed('rvid')}/moderate`,
            replaces: asSeen(serviceReviews, recordWith({ reviewId: 'rvid' })),
            body: { action: 'rva', reason: 'rvr', note: 'rvn' },
            ok: 'Review updated; the rating average follows at once.',
            show: true,
          },
          {
            label: 'History',
            needs: ['rvid'],
            method: 'GET',
            path: (typed) => path`/operations/marketplace-trust/service-reviews/${typed('rvid')}`,
            ok: 'Loaded.',
            show: true,
          },
        ],
      },
    ],
  },
  {
    title: 'Review windows (days)',
    rows: [
      {
        fields: {
          pt: 'MERCHANT or DELIVERY',
          pr: 'Rate within',
          pe: 'Edit within',
          pd: 'Delete within',
        },
        actions: [
          {
            label: 'Save',
            variant: 'primary',
            // A window left blank would otherwise be saved as none at all.
            needs: ['pt', 'pr', 'pe', 'pd'],
            method: 'PUT',
            path: '/operations/marketplace-trust/review-policies',
            replaces: asSeen(reviewPolicies, recordWith({ reviewType: 'pt' })),
            body: {
              reviewType: 'pt',
              ratingWindowDays: 'pr',
              editWindowDays: 'pe',
              deleteWindowDays: 'pd',
            },
            ok: 'Windows saved.',
          },
        ],
      },
    ],
    answer: { read: reviewPolicies, failed: 'Could not load the review windows.' },
  },
];
