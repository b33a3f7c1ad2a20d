import { type Kind, pieces, whole } from '../../../desk-kit/form/kinds';
import { rawRead } from '../../../desk-kit/tools/RawAnswer';
import { recordWith } from '../../../desk-kit/tools/storedRecord';
import { orElse, orStored } from '../../../desk-kit/tools/tool';
import { asSeen } from '../../../desk-kit/write/asSeen';
import type { ToolSection } from '../ToolCards';

declare global {
  interface ReadFamilies {
    'ops-attempt-policy': true;
    'ops-inspection-policies': true;
  }
}

/** "y" and "yep" will do, but what is neither a yes nor a no must not close parcels by mistake. */
const yesOrNo: Kind<boolean> = {
  read: (text) => (/^[yn]/i.test(text) ? /^y/i.test(text) : undefined),
  says: 'Enter yes or no.',
};

const attemptRule = rawRead('/operations/delivery-attempt-policy', 'ops-attempt-policy');
const inspectionRules = rawRead('/operations/inspection-policies', 'ops-inspection-policies');

export const PARCEL_RULES: ToolSection = {
  key: 'parcel-rules',
  label: 'Parcel rules',
  refresh: ['ops-attempt-policy', 'ops-inspection-policies'],
  kinds: { maxAttempts: whole, retryReasons: pieces, allowed: yesOrNo },
  cards: [
    {
      title: 'Delivery attempts',
      current: {
        read: attemptRule,
        failed: 'Could not load the attempt rule.',
      },
      rows: [
        {
          fields: {
            maxAttempts: 'Attempts allowed (1-5)',
            retryReasons: 'Reasons retried, comma separated',
          },
          actions: [
            {
              label: 'Save',
              variant: 'primary',
              needs: ['maxAttempts'],
              method: 'PUT',
              path: '/operations/delivery-attempt-policy',
              replaces: asSeen(attemptRule, (rule) => rule),
              body: {
                maxAttempts: 'maxAttempts',
                retryReasons: orStored(orElse('retryReasons', [])),
              },
              ok: 'Attempt rule saved.',
            },
          ],
        },
      ],
      footnote:
        'With no rule: one attempt, then the existing failed-delivery process. An attempt never cancels or refunds an order.',
    },
    {
      title: 'Inspection before collection',
      current: {
        read: inspectionRules,
        failed: 'Could not load the inspection rules.',
      },
      rows: [
        {
          fields: { category: 'Category id (empty = every category)', allowed: 'yes / no' },
          actions: [
            {
              label: 'Save',
              variant: 'primary',
              needs: ['allowed'],
              method: 'PUT',
              path: '/operations/inspection-policies',
              replaces: asSeen(inspectionRules, recordWith({ categoryId: 'category' })),
              body: { categoryId: 'category', allowed: 'allowed' },
              ok: 'Inspection rule saved.',
            },
          ],
        },
      ],
      footnote:
        'Inspection also needs a PUDO that offers it and a merchant that allows it. With no rule, no parcel is opened.',
    },
  ],
};
