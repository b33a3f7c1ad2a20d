import { ChoiceChips } from '../../../account/authScreen/ChoiceChips';
import { TextInput } from '../../../components/TextInput';
import { Stack } from '../../../layout/Arrange';
import { ContactFields } from '../../contacts/ContactFields';
import { ContactLine } from '../../contacts/ContactLine';
import { listed, textField } from '../../form/boundFields';
import { locationsOf } from '../draft/draft';
import { businessEmail } from '../draft/emails';
import { placePrefix } from '../draft/problems';
import type { Registration, StepProps } from '../useRegistration';
import { Place } from './Place';
import { Problem } from './Problem';

/** How to reach the business, and where it is. */
export function PlaceStep({ registration, options }: StepProps) {
  const { draft, application, set, send, verify, layout } = registration;
  return (
    <Stack>
      <Problem of={registration} when={(text) => !text.startsWith(placePrefix())}>
        {layout === 'restaurant' ? (
          <RestaurantContacts of={registration} />
        ) : (
          <ContactFields
            values={draft}
            set={set}
            contacts={{
              email: businessEmail(draft, application),
              whatsapp: application.contacts?.whatsapp,
            }}
            emailKey="companyEmail"
            whatsappKey="companyWhatsapp"
            label="business"
            sendCode={send}
            verify={verify}
            testID="co-contacts"
          />
        )}
      </Problem>
      {locationsOf(draft).map((place, index) => (
        <Place key={place.key} {...{ registration, options, place, index }} />
      ))}
    </Stack>
  );
}

/** A restaurant is called, so only its number is asked; its e-mail is the account's where there is one. */
function RestaurantContacts({ of: registration }: { of: Registration }) {
  const { draft, application, set, send, verify } = registration;
  const { accountPhone, accountEmail } = application;
  const form = { values: draft, set };
  const modes = [
    { value: 'SAME', label: accountPhone ?? '' },
    { value: 'DIFFERENT', label: 'Use another number' },
  ];
  const { value, onChangeText } = textField(form, 'companyEmail');
  return (
    <Stack gap={3} testID="co-contacts">
      {accountPhone && (
        <ChoiceChips
          label="Phone for your restaurant"
          options={modes}
          value={listed(modes, draft.contactMode)}
          onChange={(mode) => set('contactMode', mode)}
          testID="co-contacts-mode"
        />
      )}
      {draft.contactMode === 'DIFFERENT' && (
        <TextInput
          label="Restaurant phone number"
          {...textField(form, 'companyWhatsapp')}
          keyboardType="phone-pad"
          testID="co-contacts-phone"
        />
      )}
      {draft.contactMode === 'DIFFERENT' && !accountEmail && (
        <ContactLine
          channel="EMAIL"
          label="Email"
          value={value}
          onChange={onChangeText}
          state={businessEmail(draft, application)}
          sendCode={send}
          verify={verify}
          testID="co-restaurant-email"
        />
      )}
    </Stack>
  );
}
