import { ListGroup, ListRow, Screen } from '@vemora/ui';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { POLICY_RULES } from './policyRules';

/** What was open in one rule says nothing to the next. */
const FRESH = {
  ads: undefined,
  show: undefined,
  past: undefined,
  event: undefined,
  versionsOf: undefined,
  category: undefined,
};

/** The one place from which the marketplace's rules and settings are changed. */
export function Policy() {
  const { params, linkTo, change, open } = usePlace('Policy');
  const rule = POLICY_RULES.find(({ key }) => key === params.tab);
  usePageTitle({ tab: rule?.label });
  return (
    <Screen title="Policy Management">
      {params.tab ? (
        <>
          <BackButton onPress={() => change({ ...FRESH, tab: undefined })}>
            All business rules
          </BackButton>
          {rule && <rule.Panel key={rule.key} />}
        </>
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
