import { Button, Card, Section } from '@vemora/ui';
import { useState } from 'react';
import { path } from '../../../api/request';
import type { PolicyRule, PolicyVersion } from '../../../api/safetyTools/governance';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { ToolFields } from '../../../desk-kit/tools/ToolFields';
import { type ToolRecord, ToolRecords } from '../../../desk-kit/tools/ToolRecords';
import { asTyped, codeTyped, orElse, type ToolAction } from '../../../desk-kit/tools/tool';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { policyVersions } from './queries';

const NEW_VERSION: ToolAction = {
  label: 'Create draft',
  variant: 'primary',
  needs: ['domain', 'draftTitle'],
  path: '/operations/marketplace-trust/policies',
  body: { domain: codeTyped('domain'), title: asTyped('draftTitle') },
};

const RULE_FIELDS = {
  ruleCode: 'ruleCode',
  title: 'title',
  description: 'description',
  category: 'category',
  actorType: 'actorType',
  restrictionType: 'restrictionType',
  severity: 'severity',
  allowedActions: 'allowed actions (comma separated)',
  match: 'match (JSON: category_ids, keywords, brands, requires_license)',
  constraints:
    'constraints (JSON: services, routes, origin_city_ids, destination_city_ids, handling ...)',
  publicText: 'publicText',
};

const saveRule = (versionId: string): ToolAction => ({
  label: 'Save rule',
  variant: 'primary',
  needs: ['ruleCode', 'title'],
  method: 'PUT',
  path: path`/operations/marketplace-trust/policies/${versionId}/rules`,
  body: {
    ruleCode: asTyped('ruleCode'),
    title: asTyped('title'),
    description: asTyped('description'),
    category: asTyped('category'),
    actorType: codeTyped('actorType'),
    restrictionType: codeTyped('restrictionType'),
    severity: codeTyped('severity'),
    allowedActions: orElse('allowedActions', []),
    match: orElse('match', {}),
    constraints: orElse('constraints', {}),
    publicText: asTyped('publicText'),
  },
});

/** What becomes of a version, by its status. */
const STEPS: Record<string, Record<string, string>> = {
  DRAFT: { 'Submit for review': 'submit', Discard: 'discard' },
  IN_REVIEW: { 'Publish now': 'publish', Discard: 'discard' },
};

const nameOf = ({ domain, version }: PolicyVersion) => `${domain} v${version}`;

const ruleLine = (rule: PolicyRule) =>
  `  ${joined(
    rule.rule_code,
    rule.title,
    rule.actor_type,
    rule.restriction_type || rule.severity,
    `actions ${rule.allowed_actions.join(', ') || '—'}`,
  )}`;

const recordOf = (version: PolicyVersion): ToolRecord => ({
  id: version.policy_version_id,
  line: joined(
    nameOf(version),
    version.title,
    version.status,
    version.effective_at && `from ${version.effective_at.slice(0, 10)}`,
    `${version.rules.length} rules`,
  ),
  notes: version.rules.map(ruleLine),
  actions: Object.entries(STEPS[version.status] ?? {}).map(([label, step]) => ({
    label,
    path: path`/operations/marketplace-trust/policies/${version.policy_version_id}/${step}`,
  })),
});

export function PolicyVersions({ of: tools }: { of: Tools }) {
  const read = useRead(policyVersions);
  const [edited, setEdited] = useState<PolicyVersion>();
  const editRules = (version: PolicyVersion) =>
    version.status === 'DRAFT' && (
      <Button
        variant="secondary"
        size="sm"
        chosen={edited?.policy_version_id === version.policy_version_id}
        onPress={() => setEdited(version)}
      >
        Edit rules
      </Button>
    );
  return (
    <>
      <DeskRead of={read} errorTitle="Could not load the policies." skeletonRows={8}>
        {({ versions }) => (
          <ToolRecords
            of={tools}
            records={versions.map((version) => ({
              ...recordOf(version),
              beside: editRules(version),
            }))}
            none="No policies yet."
            restsOn={asSeen(policyVersions, (now, id: string) =>
              now.versions.find((one) => one.policy_version_id === id),
            )}
          />
        )}
      </DeskRead>
      <Card>
        <Section title="New draft version">
          <ToolFields
            of={tools}
            fields={{ domain: 'Domain: PRODUCT, SHIPPING or CONDUCT', draftTitle: 'Title' }}
            actions={[NEW_VERSION]}
          />
        </Section>
      </Card>
      {edited && (
        <Card>
          <Section
            title="Add / replace a rule in the draft"
            description={joined(nameOf(edited), edited.title)}
          >
            <ToolFields
              of={tools}
              fields={RULE_FIELDS}
              actions={[saveRule(edited.policy_version_id)]}
            />
          </Section>
        </Card>
      )}
    </>
  );
}
