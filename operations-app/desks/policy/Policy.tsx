import { Button, ListGroup, ListRow, Screen } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { POLICY_RULES } from './policyRules';

/** The one place from which the marketplace's rules and settings are changed. */
export function Policy() {
  const { params, linkTo, change } = usePlace('Policy');
  const rule = POLICY_RULES.find(({ key }) => key === params.tab);
  usePageTitle({ tab: rule?.label });
  return (
    <Screen title="Policy Management" width={params.tab ? 'page' : 'reading'}>
      {params.tab ? (
        <>
          <Button
            variant="secondary"
            icon="chevron-left"
            style={styles.back}
            onPress={() => change({ tab: undefined })}
          >
            All business rules
          </Button>
          {rule && <rule.Panel key={rule.key} />}
        </>
      ) : (
        <ListGroup title="Choose a rule or setting">
          {POLICY_RULES.map(({ key, label }) => (
            <ListRow key={key} title={label} {...linkTo({ tab: key })} />
          ))}
        </ListGroup>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ back: { alignSelf: 'flex-start' } });
