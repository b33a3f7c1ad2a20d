/*
 * Shows one handover that went wrong, with the receiver's note and photos, and a form in which to
 * record how it was resolved. The form belongs to this entry, but the write comes from the parent
 * and is shared by the list. Sending passes the item id and the text from the form to that write.
 * The wording of the title and the line comes from `exceptionWords`.
 */
import { Badge, Button, MediaPlaceholder, RemoteImage, Row, TextInput } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { HandoverExceptionItem } from '../../../api/dispatch/handoverExceptions';
import { resolveApiUrl } from '../../../core/client';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { joined, lastEight } from '../../../desk-kit/words';
import type { Write } from '../../../desk-kit/write/useWrite';
import { handoverLine, handoverTitle } from './exceptionWords';

/**
 * What one send carries; the id is needed because the shared write doesn't know which entry calls
 * it.
 */
export interface Resolution {
  itemId: string;
  resolution: string;
}

interface Props {
  of: HandoverExceptionItem;
  /** One for all of them. */
  write: Write<unknown, Resolution>;
}

/** A parcel that its receiver did not take over, with what they say and show of it. */
export function HandoverException({ of: item, write }: Props) {
  const { linkTo } = useAppNavigation();
  // The default covers an answer without photos, so the length check below has a list to look at.
  const { item_id: itemId, decision, photos = [], order_id: orderId } = item;
  const title = handoverTitle(decision);
  // At least five characters are needed, and spaces around the text don't count: " abcd " keeps
  // the button disabled. The text has to outlive this component, since a failed reading takes the
  // list down and what was typed must be there when it returns.
  const form = useForm(
    { resolution: '' },
    {
      of: { id: itemId, name: joined(title, orderId && `order ${lastEight(orderId)}`) },
      kinds: { resolution: atLeast(5) },
      once: true,
      draft: 'resolution',
    },
  );
  // Ties the shared write to this entry's form, so that sending here leaves the texts in other
  // entries alone.
  const resolve = write.with({ form });
  return (
    <ListEntry>
      <RecordLine
        title={title}
        mark={<Badge tone="alert">Open</Badge>}
        lines={[handoverLine(item)]}
      />
      {photos.length > 0 && (
        <Row wrap gap={2}>
          {photos.map(({ photo_id, url }, place) => (
            <RemoteImage
              key={photo_id}
              uri={resolveApiUrl(url)}
              accessible
              accessibilityLabel={`Photo ${place + 1} from the receiver`}
              resizeMode="contain"
              style={styles.photo}
              fallback={<MediaPlaceholder label="Photo not available" style={styles.photo} />}
            />
          ))}
        </Row>
      )}
      <SendForm
        of={resolve}
        onSend={() => resolve.run({ itemId, resolution: form.toSend('resolution') })}
        label="Mark resolved"
        beside={
          orderId && (
            <Button variant="secondary" size="sm" {...linkTo('OrderDesk', { orderId })}>
              Open order
            </Button>
          )
        }
      >
        <TextInput label="What was verified and done" {...form.field('resolution')} />
      </SendForm>
    </ListEntry>
  );
}

/**
 * The photo and its fallback share one size, so the row keeps its layout when an image can't be
 * loaded.
 */
const styles = StyleSheet.create({ photo: { width: 160, height: 120 } });
