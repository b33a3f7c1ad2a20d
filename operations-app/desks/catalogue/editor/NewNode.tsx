import { Button, TextInput } from '@vemora/ui';
import { addCatalogueNode, type CatalogueNode } from '../../../api/catalogue/catalogue';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { TREE_READS } from '../queries';

const KIND_BELOW = { 1: 'subcategory', 2: 'sub-subcategory', 3: undefined } as const;

/** Adds a category below another one, or at the top where there is no parent. */
export function NewNode({ parent }: { parent?: CatalogueNode }) {
  const form = useForm({ name: '' });
  const add = useWrite({
    send: (status: 'ACTIVE' | 'DRAFT') =>
      addCatalogueNode({ name: form.values.name.trim(), parentId: parent?.id ?? null, status }),
    refresh: TREE_READS,
  });
  const kind = parent ? KIND_BELOW[parent.level] : 'category';
  if (!kind) return null;

  const ready = isLongEnough(form.values.name, 2);
  const send = async (status: 'ACTIVE' | 'DRAFT') => {
    if (await add.run(status)) form.reset();
  };
  return (
    <SendForm
      of={add}
      label={`Add ${kind}`}
      ready={ready}
      onSend={() => send('ACTIVE')}
      beside={
        <Button variant="secondary" disabled={!ready || add.busy} onPress={() => send('DRAFT')}>
          Add as draft (not public yet)
        </Button>
      }
    >
      <TextInput
        label={parent ? `New ${kind} in ${parent.name}` : 'New category (level 1)'}
        {...form.field('name')}
      />
    </SendForm>
  );
}
