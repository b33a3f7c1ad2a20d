import { Card, ChoiceButtons, Section, TextInput } from '@vemora/ui';
import { flagListing } from '../../../api/marketplaceTrust/compliance';
import { needed, recordId } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode, optionsOf } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { complianceReasons } from '../queries';
import { failed } from './failed';

const STATUSES = ['WARNING', 'ACTION_REQUIRED', 'PENDING_REVIEW'].map((value) => ({
  value,
  label: lowerCode(value),
}));

const NEW_FLAG = {
  listing: '',
  reasonCode: '',
  flagStatus: 'ACTION_REQUIRED',
  merchantMessage: '',
  requiredAction: '',
  note: '',
};
const KINDS = { listing: needed(recordId), reasonCode: needed(), merchantMessage: needed() };

/** Tells a merchant that something about a listing isn't in order. */
export function FlagListing() {
  const form = useForm(NEW_FLAG, {
    kinds: KINDS,
    // Or the next listing's merchant would read what is wrong with this one.
    once: ['merchantMessage', 'requiredAction', 'note'],
  });
  // No list shows the flags of a listing.
  const flag = useWrite({
    form,
    send: () => flagListing(form.values),
    done: 'Flag raised; the merchant was told.',
    failed,
  });
  return (
    <Card>
      <Section
        title="Flag a listing"
        description="Warning never stops sales. Action required and Pending review take the listing off sale until resolved on Listing reviews. A flag is not a violation."
      >
        <SendForm of={flag} label="Raise flag">
          <TextInput label="Listing id" autoCapitalize="none" {...form.field('listing')} />
          <DeskRead
            of={useRead(complianceReasons)}
            errorTitle="Could not load the reasons."
            compact
            skeletonRows={1}
          >
            {({ reasonCodes }) => (
              <ChoiceButtons
                label="Reason"
                options={optionsOf(reasonCodes)}
                {...form.choice('reasonCode')}
              />
            )}
          </DeskRead>
          <ChoiceButtons label="Kind of flag" options={STATUSES} {...form.choice('flagStatus')} />
          <TextInput label="Message the merchant reads" {...form.field('merchantMessage')} />
          <TextInput label="Required action (optional)" {...form.field('requiredAction')} />
          <TextInput label="Internal note (never shown to the merchant)" {...form.field('note')} />
        </SendForm>
      </Section>
    </Card>
  );
}
