import { Badge, Button, ChoiceButtons, Grid, Section, Stack, TextInput } from '@vemora/ui';
import {
  ASSET_PRODUCT_KINDS,
  type PaidProduct,
  type PaidProductChange,
  savePaidProduct,
} from '../../../api/assets/assetPartners';
import type { StillSo } from '../../../api/request';
import type { Kind } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { codeWords, deskMoney } from '../assetWords';
import { paidProducts } from '../queries';
import type { QueueProps } from '../queue/useAssetDesk';

const KINDS = ASSET_PRODUCT_KINDS.map((value) => ({ value, label: codeWords(value) }));

/** Whole shillings. A decimal point stays, and nothing after it: without it, cents would count as further digits. */
const shillings: Kind<string> = {
  read: (text) => text.replace('.', ''),
  says: '',
  keyboard: 'number-pad',
  whileTyping: (text) => text.replace(/\..*/s, '.').replaceAll(/[^\d.]/g, ''),
};

const NEW_PRODUCT = {
  kind: ASSET_PRODUCT_KINDS[0] as string,
  name: '',
  price: '',
  billing_period: '30_DAYS',
  eligibility: 'BOTH',
  lead_quantity: '',
};

const productLine = ({ kind, price, billing_period, eligibility }: PaidProduct): string =>
  joined(
    codeWords(kind),
    price === null || price === undefined ? 'no price' : deskMoney(price),
    billing_period || '-',
    eligibility,
  );

const turnedOver = (product: PaidProduct): PaidProductChange => ({
  ...product,
  active: !product.active,
  effective_from: product.effective_from || new Date().toISOString(),
});

/** What sellers can buy: featured listings, subscriptions, leads and services. */
export function Products({ desk: { vertical, terms } }: QueueProps) {
  const read = useRead(paidProducts(vertical));
  const form = useForm(NEW_PRODUCT, {
    kinds: { price: shillings },
  });
  const turnOver = (product: PaidProduct) =>
    terms.run({
      of: { id: product.product_id, name: product.name },
      // It goes out whole, so a colleague's new price would be lost.
      restsOn: asSeen(paidProducts(vertical), (now) =>
        now.find(({ product_id }) => product_id === product.product_id),
      ),
      send: (still) => savePaidProduct(vertical, turnedOver(product), still),
    });
  const add = terms.with({ form, restsOn: asSeen(paidProducts(vertical), () => null) });
  const send = (still: StillSo) => {
    const { kind, billing_period, eligibility, name, lead_quantity } = form.values;
    const draft = {
      kind,
      billing_period,
      eligibility,
      active: false,
      // Left out until something has been typed in.
      name: name || undefined,
      price: form.toSend('price') || undefined,
      lead_quantity: lead_quantity || undefined,
    };
    return savePaidProduct(vertical, draft, still);
  };
  return (
    <Section
      title="Commercial products"
      description="Inactive until you set a price and start date. Periods: e.g. 7_DAYS, 1_MONTH, 1_YEAR."
    >
      <DeskRead of={read} compact>
        {(products) => (
          <RecordList
            of={products}
            rowKey="product_id"
            empty={{ icon: 'tag', title: 'No products yet.' }}
          >
            {(product) => (
              <ListEntry>
                <RecordLine
                  title={product.name}
                  mark={
                    <Badge tone={product.active ? 'healthy' : 'neutral'}>
                      {product.active ? 'ACTIVE' : 'inactive'}
                    </Badge>
                  }
                  lines={[productLine(product)]}
                  actions={
                    <Button
                      variant="secondary"
                      size="sm"
                      disabled={terms.busy || !isSettled(read)}
                      onPress={() => turnOver(product)}
                    >
                      {product.active ? 'Deactivate' : 'Activate'}
                    </Button>
                  }
                />
                <Outcome of={terms} about={product.product_id} tone="success" />
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
      <Stack gap={3}>
        <ChoiceButtons label="Kind of product" options={KINDS} {...form.choice('kind')} />
        <SendForm of={add} label="Save (inactive)" tone="success" onSend={() => add.run({ send })}>
          <Grid minColumnWidth={240}>
            <TextInput label="Name" {...form.field('name')} />
            <TextInput label="Price (UGX)" {...form.field('price')} />
            <TextInput label="Billing period" {...form.field('billing_period')} />
            <TextInput label="Eligibility (B2C, C2C or BOTH)" {...form.field('eligibility')} />
            <TextInput label="Lead quantity (lead packages)" {...form.field('lead_quantity')} />
          </Grid>
        </SendForm>
      </Stack>
    </Section>
  );
}
