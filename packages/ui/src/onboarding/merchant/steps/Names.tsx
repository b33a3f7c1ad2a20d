import { Button } from '../../../components/Button';
import { ThemedText } from '../../../components/Text';
import { TextInput } from '../../../components/TextInput';
import { PartnerOwnershipFields } from '../../business/PartnerOwnershipFields';
import { textField } from '../../form/boundFields';
import { string } from '../../form/formValues';
import { PROBLEM } from '../draft/problems';
import type { Registration, StepProps } from '../useRegistration';
import { Problem, ProblemPlace } from './Problem';

/** Who the business is: as little as its kind allows. */
export function Names({ registration, options }: StepProps) {
  const { draft, set, layout } = registration;
  const form = { values: draft, set };

  if (layout === 'farm') {
    return (
      <Problem of={registration}>
        <ThemedText tone="muted">You do not need a shop name or a registered company.</ThemedText>
        <LegalName of={registration} />
      </Problem>
    );
  }
  if (layout === 'restaurant') {
    return (
      <Problem of={registration}>
        <TextInput
          label="Restaurant name"
          {...textField(form, 'tradingName')}
          testID="co-trading"
        />
        {draft.ownershipType === 'INDIVIDUAL' && <LegalName of={registration} owner />}
        {draft.ownershipType === 'BUSINESS' && (
          <TextInput
            label="Registered company name"
            {...textField(form, 'registeredName')}
            testID="co-registered"
          />
        )}
      </Problem>
    );
  }

  const problemOf = {
    legalName: PROBLEM.legalName,
    tradingName: draft.ownershipType === 'INDIVIDUAL' ? PROBLEM.operatingName : PROBLEM.tradingName,
    registeredName: PROBLEM.registeredName,
    tradingSameAsRegistered: PROBLEM.sameName,
    businessType: PROBLEM.businessType,
    businessTypeOther: PROBLEM.otherBusinessType,
  };
  const texts: string[] = Object.values(problemOf);
  return (
    <>
      <ProblemPlace of={registration} when={(text) => texts.includes(text)}>
        <PartnerOwnershipFields
          {...form}
          options={options}
          prefix="co"
          fieldError={(key) =>
            registration.problem?.text === problemOf[key] ? problemOf[key] : undefined
          }
        />
      </ProblemPlace>
      <Problem of={registration} when={(text) => text === PROBLEM.ownership} />
    </>
  );
}

/** The owner's name, which is mostly known already. */
function LegalName({ of: registration, owner = false }: { of: Registration; owner?: boolean }) {
  const { draft, set, problem, view, show } = registration;
  if (!view.legalNameOpen && problem?.text !== PROBLEM.legalName) {
    const name = `${string(draft.legalName)} · Change`;
    return (
      <Button size="sm" variant="secondary" onPress={() => show({ legalNameOpen: true })}>
        {owner ? `Owner: ${name}` : name}
      </Button>
    );
  }
  return (
    <TextInput
      label="Your name"
      value={string(draft.legalName)}
      onChangeText={(name) => {
        show({ legalNameOpen: true });
        set('legalName', name);
      }}
      testID="co-legal-name"
    />
  );
}
