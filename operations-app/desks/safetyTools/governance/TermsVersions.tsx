import { Card, Section } from '@vemora/ui';
import { path } from '../../../api/request';
import type { TermsVersion } from '../../../api/safetyTools/governance';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { ToolFields } from '../../../desk-kit/tools/ToolFields';
import { type ToolRecord, ToolRecords } from '../../../desk-kit/tools/ToolRecords';
import { asTyped, codeTyped, orElse, orStored, type ToolRow } from '../../../desk-kit/tools/tool';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { termsVersions } from './queries';

/** What can be done with a version, by its status. */
const STEPS: Record<string, (id: string) => ToolRow> = {
  DRAFT: (id) => ({
    actions: [
      {
        label: 'Submit for review',
        path: path`/operations/marketplace-trust/terms/${id}/submit`,
        known: 'same again',
      },
    ],
  }),
  IN_REVIEW: (id) => ({
    fields: { lawyer: 'Legal reviewer (name / firm)' },
    actions: [
      {
        label: 'Publish',
        needs: ['lawyer'],
        path: path`/operations/marketplace-trust/terms/${id}/publish`,
        known: 'same again',
        body: { legalReviewedBy: asTyped('lawyer') },
      },
    ],
  }),
};

const recordOf = (terms: TermsVersion): ToolRecord => ({
  id: terms.terms_version_id,
  name: `${terms.audience} v${terms.version}`,
  line: joined(
    terms.audience,
    `${terms.document_type} v${terms.version}`,
    terms.title,
    terms.status,
    terms.requires_reacceptance && 're-acceptance',
    `accepted by ${terms.acceptances}`,
    terms.legal_reviewed_by && `legal: ${terms.legal_reviewed_by}`,
  ),
  ...STEPS[terms.status]?.(terms.terms_version_id),
});

const NEW_VERSION: ToolRow = {
  fields: {
    audience: 'Audience: CUSTOMER, MERCHANT, DELIVERY_PARTNER or PUDO_PARTNER',
    title: 'Title',
    summary: 'Summary',
    content: { long: 'Full text' },
    reaccept: 'Requires re-acceptance? (yes / no)',
  },
  actions: [
    {
      label: 'Save draft',
      variant: 'primary',
      needs: ['audience', 'title', 'content'],
      method: 'PUT',
      path: '/operations/marketplace-trust/terms',
      // Their draft, where there is one already.
      replaces: asSeen(termsVersions, ({ versions }, { audience = '' }) =>
        versions.find(
          (one) => one.status === 'DRAFT' && one.audience === audience.trim().toUpperCase(),
        ),
      ),
      body: {
        audience: codeTyped('audience'),
        title: asTyped('title'),
        summary: asTyped('summary'),
        content: asTyped('content'),
        requiresReacceptance: orStored(orElse('reaccept', false)),
      },
    },
  ],
};

export function TermsVersions({ of: tools }: { of: Tools }) {
  const read = useRead(termsVersions);
  return (
    <>
      <DeskRead of={read} errorTitle="Could not load the terms.">
        {({ versions }) => (
          <ToolRecords
            of={tools}
            records={versions.map(recordOf)}
            restsOn={asSeen(termsVersions, (now, id: string) => {
              const terms = now.versions.find((one) => one.terms_version_id === id);
              return terms && { status: terms.status, title: terms.title, version: terms.version };
            })}
            none="No terms yet."
          />
        )}
      </DeskRead>
      <Card>
        <Section
          title="New version (wording must be reviewed by counsel)"
          description={read.data && `Topics to cover: ${read.data.topics.join(', ')}`}
        >
          <ToolFields of={tools} {...NEW_VERSION} />
        </Section>
      </Card>
    </>
  );
}
