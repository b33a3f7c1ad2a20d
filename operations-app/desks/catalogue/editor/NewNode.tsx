import { Button, TextInput } from '@vemora/ui';
import { addCatalogueNode, type CatalogueNode } from '../../../api/catalogue/catalogue';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { newOne } from '../../../desk-kit/typing/recordOf';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { TREE_READS } from '../queries';

const KIND_BELOW = { 1: 'subcategory', 2: 'sub-subcategory', 3: undefined } as const;

/** Adds a category below another one, or at the top where there is no parent. */
export function NewNode({ parent }: { parent?: CatalogueNode }) {
  const form = useForm(
    { name: '' },
    { of: parent?.id, kinds: { name: atLeast(2) }, once: true, inARow: true },
  );
  const add = useWrite({
    form,
    of: () => newOne(form.read('name')),
    send: (status: 'ACTIVE' | 'DRAFT') =>
      addCatalogueNode({ name: form.toSend('name'), parentId: parent?.id ?? null, status }),
    done: (_, status) => (status === 'DRAFT' ? 'The draft is added.' : 'The category is added.'),
    refresh: TREE_READS,
  });
  const kind = parent ? KIND_BELOW[parent.level] : 'category';
  if (!kind) return null;
  return (
    <SendForm
      of={add}
      label={`Add ${kind}`}
      onSend={() => add.run('ACTIVE')}
      beside={
        <Button variant="secondary" disabled={!form.complete} onPress={() => add.run('DRAFT')}>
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
