import { Card, TextInput } from '@vemora/ui';
import { Fragment } from 'react';
import { useForm } from '../../../desk-kit/form/useForm';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { ActionForm } from '../ActionForm';
import { RerouteAndReturn } from './RerouteAndReturn';
import { SplitPlanner } from './SplitPlanner';

/** What can be done for one parcel, whoever asks for it. */
export function OrderTools() {
  const { params, change, open } = usePlace('Logistics');
  const shown = params.groupId;
  const form = useForm({ groupId: shown ?? '' }, { of: shown, once: true });
  const typed = form.values.groupId.trim();
  const show = () => {
    // A link may have named the parcel alone: without it, this tab must be named.
    change({ tab: 'order', groupId: undefined });
    if (typed) open({ tab: undefined, groupId: typed });
  };
  return (
    <>
      <Card>
        <ActionForm
          actions={[
            { label: 'Open parcel', variant: 'secondary', disabled: !typed, onPress: show },
          ]}
        >
          <TextInput
            label="Parcel (fulfilment group) ID"
            autoCapitalize="none"
            autoCorrect={false}
            // Also when it is emptied, which puts the parcel away.
            onSubmitEditing={show}
            {...form.field('groupId')}
          />
        </ActionForm>
      </Card>
      {shown && (
        <Fragment key={shown}>
          <SplitPlanner groupId={shown} />
          <RerouteAndReturn groupId={shown} />
        </Fragment>
      )}
    </>
  );
}
