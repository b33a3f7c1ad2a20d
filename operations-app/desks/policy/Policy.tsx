import { ListGroup, ListRow, Screen } from '@vemora/ui';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { OpenedInSight } from '../../desk-kit/layout/OpenedInSight';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { POLICY_RULES, type PolicyRule } from './policyRules';

/** What was open in one rule says nothing to the next. */
const FRESH = {
  ads: undefined,
  show: undefined,
  past: undefined,
  event: undefined,
  versionsOf: undefined,
  category: undefined,
  status: undefined,
};

/** The one place from which the marketplace's rules and settings are changed. */
export function Policy() {
  const { params, linkTo, change, open } = usePlace('Policy');
  const rule = POLICY_RULES.find(({ key }) => key === params.tab);
  usePageTitle({ tab: rule?.label });
  return (
    <Screen title="Policy Management">
      {params.tab ? (
        <OpenRule key={params.tab} of={rule} onBack={() => change({ ...FRESH, tab: undefined })} />
      ) : (
        <ListGroup title="Choose a rule or setting">
          {POLICY_RULES.map(({ key, label }) => (
            <ListRow
              key={key}
              title={label}
              href={linkTo({ ...FRESH, tab: key }).href}
              onPress={() => {
                change(FRESH);
                open({ tab: key });
              }}
            />
          ))}
        </ListGroup>
      )}
    </Screen>
  );
}

interface OpenRuleProps {
  /** Nothing where an address names none. */
  of?: PolicyRule;
  onBack: () => void;
}

function OpenRule({ of: rule, onBack }: OpenRuleProps) {
  return (
    <>
      <OpenedInSight>
        <BackButton onPress={onBack}>All business rules</BackButton>
      </OpenedInSight>
      {rule && <rule.Panel />}
    </>
  );
}
