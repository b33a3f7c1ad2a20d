import { Button, Card, Section } from '@vemora/ui';
import { useState } from 'react';
import { path } from '../../../api/request';
import type { PolicyRule, PolicyVersion } from '../../../api/safetyTools/governance';
import { json, pieces } from '../../../desk-kit/form/kinds';
import { OpenedInSight } from '../../../desk-kit/layout/OpenedInSight';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { ToolFields } from '../../../desk-kit/tools/ToolFields';
import { type ToolRecord, ToolRecords } from '../../../desk-kit/tools/ToolRecords';
import {
  asTyped,
  codeTyped,
  type Kinds,
  orElse,
  orStored,
  type ToolAction,
} from '../../../desk-kit/tools/tool';
import { useToolForm } from '../../../desk-kit/tools/useToolForm';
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

const RULE_KINDS: Kinds = { allowedActions: pieces, match: json, constraints: json };

const saveRule = (versionId: string): ToolAction => ({
  label: 'Save rule',
  variant: 'primary',
  needs: ['ruleCode', 'title'],
  method: 'PUT',
  path: path`/operations/marketplace-trust/policies/${versionId}/rules`,
  // The rule with this code, if the draft has one.
  replaces: asSeen(policyVersions, ({ versions }, { ruleCode }) =>
    versions
      .find((one) => one.policy_version_id === versionId)
      ?.rules.find((rule) => rule.rule_code === ruleCode),
  ),
  body: {
    ruleCode: asTyped('ruleCode'),
    title: asTyped('title'),
    description: orStored(asTyped('description')),
    category: orStored(asTyped('category')),
    actorType: orStored(codeTyped('actorType')),
    restrictionType: orStored(codeTyped('restrictionType')),
    severity: orStored(codeTyped('severity')),
    allowedActions: orStored(orElse('allowedActions', [])),
    match: orStored(orElse('match', {})),
    constraints: orStored(orElse('constraints', {})),
    publicText: orStored(asTyped('publicText')),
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
  name: nameOf(version),
  line: joined(
    nameOf(version),
    version.title,
    version.status,
    version.effective_at && `from ${version.effective_at.slice(0, 10)}`,
    `${version.rules.length} rules`,
  ),
  // What it would do to the listings is looked up by its id.
  notes: [`Policy version id: ${version.policy_version_id}`, ...version.rules.map(ruleLine)],
  actions: Object.entries(STEPS[version.status] ?? {}).map(([label, step]) => ({
    label,
    path: path`/operations/marketplace-trust/policies/${version.policy_version_id}/${step}`,
    known: 'same again',
  })),
});

export function PolicyVersions({ of: tools }: { of: Tools }) {
  const read = useRead(policyVersions);
  const [edited, setEdited] = useState<PolicyVersion>();
  // What is typed for one version also stands there for the next one.
  const rule = useToolForm(RULE_KINDS);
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
        <RuleEditor key={edited.policy_version_id} of={edited} tools={{ ...tools, form: rule }} />
      )}
    </>
  );
}

function RuleEditor({ of: version, tools }: { of: PolicyVersion; tools: Tools }) {
  return (
    <OpenedInSight>
      <Card>
        <Section
          title="Add / replace a rule in the draft"
          description={joined(nameOf(version), version.title)}
        >
          <ToolFields
            of={tools}
            fields={RULE_FIELDS}
            actions={[saveRule(version.policy_version_id)]}
          />
        </Section>
      </Card>
    </OpenedInSight>
  );
}
