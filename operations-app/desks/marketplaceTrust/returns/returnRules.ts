import { path } from '../../../api/request';
import { amountText, type Kind, pieces, yesNo } from '../../../desk-kit/form/kinds';
import { rawRead } from '../../../desk-kit/tools/RawAnswer';
import { recordWith } from '../../../desk-kit/tools/storedRecord';
import { orElse, orStored } from '../../../desk-kit/tools/tool';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { asSeen } from '../../../desk-kit/write/asSeen';
import type { ToolSection } from '../ToolCards';

declare global {
  interface ReadFamilies {
    'ops-return-rules': true;
    'ops-refund-rules': true;
  }
}

const LEAST_REASON = 5;

const reason: Kind<string> = {
  read: (text) => (isLongEnough(text, LEAST_REASON) ? text : undefined),
  says: `Write at least ${LEAST_REASON} characters.`,
};

const returnRules = rawRead('/operations/return-policy-rules', 'ops-return-rules');
const refundRules = rawRead('/operations/refund-component-rules', 'ops-refund-rules');

export const RETURN_RULES: ToolSection = {
  key: 'return-rules',
  label: 'Return rules',
  refresh: ['ops-return-rules', 'ops-refund-rules'],
  kinds: {
    rSteps: pieces,
    rParts: pieces,
    rFee: amountText,
    rShare: amountText,
    rHours: amountText,
    rEvidence: yesNo,
    fee: amountText,
    why: reason,
  },
  once: ['fee', 'why'],
  cards: [
    {
      title: 'Return rule',
      note: 'Leave merchant, category and reason empty for the marketplace rule. Opened: OPENED_RETURN_ALLOWED / _CONDITIONAL / _NOT_ALLOWED. Used: USED_RETURN_ALLOWED / _CONDITIONAL / _NOT_ALLOWED. Packaging: REQUIRED / PREFERRED / NOT_REQUIRED / PRODUCT_SPECIFIC. Who pays: CUSTOMER / MERCHANT / VEMORA / SHARED / WAIVED / UNDETERMINED (empty = by reason).',
      rows: [
        {
          fields: {
            rMerchant: 'Merchant id',
            rCategory: 'Category id',
            rReason: 'Reason code',
            rOpened: 'Opened policy',
            rUsed: 'Used policy',
            rPack: 'Packaging',
            rSteps: 'Packaging instructions (comma-separated)',
            rParts: 'Required parts (comma-separated)',
            rCost: 'Who pays',
            rFee: 'Return fee (UGX)',
            rShare: 'Customer share % (shared)',
            rHours: 'Inspection hours',
            rEvidence: 'Evidence required? (yes/no)',
          },
          actions: [
            {
              label: 'Save rule',
              variant: 'primary',
              // Without it an untouched form would replace the rule of the whole marketplace.
              needs: ['rOpened', 'rUsed', 'rPack'],
              method: 'PUT',
              path: '/operations/return-policy-rules',
              replaces: asSeen(
                returnRules,
                recordWith({
                  merchantId: 'rMerchant',
                  categoryId: 'rCategory',
                  reasonCode: 'rReason',
                }),
              ),
              body: {
                merchantId: 'rMerchant',
                categoryId: 'rCategory',
                reasonCode: 'rReason',
                openedPolicy: 'rOpened',
                usedPolicy: 'rUsed',
                packagingRequirement: 'rPack',
                packagingInstructions: orStored(orElse('rSteps', [])),
                requiredComponents: orStored(orElse('rParts', [])),
                costResponsibility: 'rCost',
                returnFee: orStored('rFee', String),
                customerSharePercent: orStored('rShare', String),
                inspectionHours: orStored('rHours', String),
                evidenceRequired: orStored(orElse('rEvidence', false)),
              },
              ok: 'Return rule saved (new version).',
            },
          ],
        },
      ],
      answer: {
        read: returnRules,
        failed: 'Could not load the return rules.',
      },
    },
    {
      title: 'Delivery charges in a return refund',
      rows: [
        {
          fields: {
            cComp: 'Charge (DELIVERY_FEE / DELIVERY_SERVICE_FEE)',
            cFault: 'Caused by (MERCHANT / CUSTOMER / VEMORA / UNDETERMINED)',
            cTreat: 'REFUNDABLE / NON_REFUNDABLE',
          },
          actions: [
            {
              label: 'Save',
              variant: 'primary',
              needs: ['cComp', 'cFault', 'cTreat'],
              method: 'PUT',
              path: '/operations/refund-component-rules',
              replaces: asSeen(refundRules, recordWith({ component: 'cComp', fault: 'cFault' })),
              body: {
                component: 'cComp',
                fault: 'cFault',
                treatment: 'cTreat',
              },
              ok: 'Refund rule saved.',
            },
          ],
        },
      ],
      answer: {
        read: refundRules,
        failed: 'Could not load the refund rules.',
      },
    },
    {
      title: 'Change who pays for one return',
      rows: [
        {
          fields: {
            case: 'Return case id',
            who: 'Who pays',
            fee: 'Fee (UGX, optional)',
            why: 'Reason (required)',
          },
          actions: [
            {
              label: 'Change',
              variant: 'primary',
              needs: ['case', 'who', 'why'],
              path: (typed) => path`/operations/item-returns/${typed('case')}/return-cost`,
              body: { responsibility: 'who', fee: 'fee', reason: 'why' },
              ok: 'Return cost changed and recorded.',
            },
          ],
        },
      ],
    },
  ],
};
