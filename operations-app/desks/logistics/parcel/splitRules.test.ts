import { newLeg, reassignment } from './splitRules';

const ITEMS = ['rice', 'beans', 'salt', 'oil'].map((id) => ({
  order_line_item_id: id,
  name: id,
  quantity: 5,
}));

test('a vehicle takes only what reads as a quantity', () => {
  const qty = { rice: ' 2 ', beans: '0', salt: 'two' };
  expect(newLeg({ agentId: ' agent-1 ', vehicleId: ' van-1 ', qty }, ITEMS)).toEqual({
    agentId: 'agent-1',
    vehicleId: 'van-1',
    items: [{ orderLineItemId: 'rice', quantity: 2 }],
  });
});

test.each([
  ['  ', undefined, false],
  [' no ', 'no', false],
  [' yes ', 'yes', true],
])('the evidence %p goes out as %p', (evidence, evidenceRef, custodyReturnedToMerchant) => {
  const typed = { reason: ' Broken ', agentId: ' a ', vehicleId: ' v ', evidence };
  expect(reassignment(typed)).toEqual({
    action: 'REASSIGN',
    reason: ' Broken ',
    agentId: 'a',
    vehicleId: 'v',
    custodyReturnedToMerchant,
    evidenceRef,
  });
});
