import { screen, waitFor } from '@testing-library/react-native';
import { photoPicker } from '../../../packages/ui/src/platform/photoPicker';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import type { ListingRules } from '../../api/catalogue/catalogueRules';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, see, settle, type } from '../../testing/steps';
import { Catalogue } from './Catalogue';

const sandbox = installSandbox();
const NODES = '/operations/catalogue/nodes';

const open = (focus?: string) =>
  renderDesk(<Catalogue />, sandbox.signInAs('ceo'), { route: 'Catalogue', params: { focus } });

/** Opens a category by its id, which its row alone shows then. */
async function edit(id: string, title: string) {
  await screen.findByLabelText('Find a category');
  await type('Find a category', id);
  await press(new RegExp(`^${title.replace(/^.*: /, '')}`));
  await see(title);
}

test('a category is renamed with all that was typed, and its new version begins afresh', async () => {
  await open();
  await edit('smartphones', 'Sub-subcategory: Smartphones');
  await see(/^In use \(here and below\): 0 inside · /);
  await type('Name', 'Smart phones');
  await type('Other names buyers use (comma separated)', 'Touch phones,, Android');
  await press('B2B');
  await press('Save');
  await see('Sub-subcategory: Smart phones');
  expect(sandbox.sentTo('PATCH', `${NODES}/smartphones`)).toEqual([
    {
      name: 'Smart phones',
      description: '',
      aliases: 'Touch phones,, Android',
      channels: ['B2C', 'C2C', 'B2B'],
      version: 1,
    },
  ]);
  expect(screen.getByLabelText('Other names buyers use (comma separated)').props.value).toBe(
    'Touch phones, Android',
  );
  await see('Saved.');
  await type('Name', 'Phones');
  await gone('Saved.');
});

test('going back closes the category and leaves the search', async () => {
  const desk = await open();
  await edit('smartphones', 'Sub-subcategory: Smartphones');
  await waitFor(() =>
    expect(desk.opened().params).toEqual({ q: 'smartphones', category: 'smartphones' }),
  );
  await desk.goBack();
  await gone('Sub-subcategory: Smartphones');
  expect(desk.opened()).toEqual({ name: 'Catalogue', params: { q: 'smartphones' } });
});

test('what was typed outlives a refusal and a failed reading, and the category can be read again', async () => {
  const desk = await open();
  await edit('phones', 'Subcategory: Phones');
  await type('Name', 'Telephones');
  sandbox.world.catalogueNodes.of('phones').version = 2;
  await press('Save');
  await see('This category was changed meanwhile. Read it again.');
  sandbox.answer('GET', '/operations/catalogue', 500, { error: 'Down.' });
  await desk.queries.refetchQueries({ queryKey: ['ops-catalogue'] });
  await see('Down.');
  await gone('Subcategory: Phones');
  sandbox.answer('GET', '/operations/catalogue', 200, {
    nodes: desk.queries.getQueryData<{ nodes: object[] }>(['ops-catalogue'])?.nodes,
  });
  await press('Try again');
  await see('Subcategory: Phones');
  expect(screen.getByLabelText('Name').props.value).toBe('Telephones');
});

test('what was typed undoes nobody’s change, and stays when the category is shown again', async () => {
  const { queries } = await open();
  await edit('smartphones', 'Sub-subcategory: Smartphones');
  await press('Hide');
  await see('It is hidden from buyers.');
  await type('Description (shown to buyers)', 'Phones with apps');
  await press('Show');
  await see('Buyers see it again.');
  expect(screen.getByLabelText('Description (shown to buyers)').props.value).toBe(
    'Phones with apps',
  );
  const addAlias = async () => {
    const node = sandbox.world.catalogueNodes.of('smartphones');
    node.aliases = ['Clever phones'];
    node.version += 1;
    // The screen reads it before the press.
    await settle(() => queries.refetchQueries());
  };
  await expectHeld(sandbox, {
    change: addAlias,
    send: () => press('Save'),
    says: /^This has changed meanwhile.* Aliases/,
  });
  await press('Save');
  await see('Saved.');
  expect(sandbox.sentTo('PATCH', `${NODES}/smartphones`).at(-1)).toMatchObject({
    aliases: 'Clever phones',
    description: 'Phones with apps',
  });
});

test('codes and details rest on what stood there when they were typed', async () => {
  const { queries } = await open();
  await edit('shoes', 'Subcategory: Shoes');
  await press('Advanced changes and rules');
  const SLUG = 'Web address part (slug)';
  await screen.findByLabelText(SLUG);
  const colleague =
    <Answer,>(address: string, change: (answer: Answer) => void) =>
    async () => {
      await changeAnswer<Answer>(sandbox, `${NODES}/shoes/${address}`, change);
      await settle(() => queries.refetchQueries());
    };
  const says = /^This has changed meanwhile/;
  await type(SLUG, 'all-shoes');
  await expectHeld(sandbox, {
    change: colleague<ListingRules>('policies', ({ own }) => {
      own.slug = 'footwear';
    }),
    send: () => press('Save codes, address and variants'),
    says,
  });
  await type('Key (e.g. screen_size)', 'sole');
  await type('Label', 'Sole');
  await expectHeld(sandbox, {
    // Not among those that show.
    change: colleague<{ attributes: object[] }>('attributes?channel=C2C', ({ attributes }) => {
      attributes.push({ attribute_id: 'sole', label: 'Sole', own: true, channels: ['C2C'] });
    }),
    send: () => press('Save detail'),
    says,
  });
});

test('a category moves among its siblings, merges after a question, and leaves a warning', async () => {
  await open();
  await edit('feature-phones', 'Sub-subcategory: Feature phones');
  await press('Advanced changes and rules');
  await press('Move down');
  expect(sandbox.sentTo('PUT', '/operations/catalogue/order')).toEqual([]);
  await press('Move up');
  await settle(() => undefined);
  expect(sandbox.sentTo('PUT', '/operations/catalogue/order')).toEqual([
    { parentId: 'phones', ids: ['feature-phones', 'smartphones'] },
  ]);
  expect(screen.queryByText('Merge into')).toBeNull();

  await edit('garden', 'Subcategory: Garden');
  await press('Advanced changes and rules');
  await type('Move or merge: find the new parent / target', 'build');
  await see('Make it a top-level category');
  await see(/^Home & garden › Building/);
  await press('Merge into');
  await see(
    'Merge "Garden" into the chosen category? Its products, bands and children move there.',
  );
  expect(sandbox.sentTo('POST', `${NODES}/garden/merge`)).toEqual([]);
  await press('Confirm');
  await see('This category is not in the current catalogue. Check old records below.');
  expect(sandbox.sentTo('POST', `${NODES}/garden/merge`)).toEqual([{ targetId: 'building' }]);
});

test('the open rules and history are those of the new place after a move', async () => {
  await open();
  await edit('smartphones', 'Sub-subcategory: Smartphones');
  await press('Advanced changes and rules');
  await see('Listing rules for Electronics › Phones › Smartphones');
  await type('Move or merge: find the new parent / target', 'shoes');
  await press('Move under');
  await see('Listing rules for Fashion › Shoes › Smartphones');
  await see(/ · MOVE · /);
});

test('a new category needs two letters, and stands in the tree afterwards', async () => {
  await open();
  await press('More catalogue tools');
  await type('New category (level 1)', ' T ');
  expect(button('Add category')).toBeDisabled();
  await type('New category (level 1)', ' Toys ');
  await press('Add as draft (not public yet)');
  await see('Toys');
  expect(sandbox.sentTo('POST', NODES)).toEqual([
    { name: 'Toys', parentId: null, status: 'DRAFT' },
  ]);
  expect(screen.getByLabelText('New category (level 1)').props.value).toBe('');
});

test('new categories are added one after another, however late the answers', async () => {
  await open();
  await press('More catalogue tools');
  await type('New category (level 1)', 'Toys');
  const letThrough = sandbox.holdAnswer();
  await press('Add category');
  await type('New category (level 1)', 'Books');
  await press('Add category');
  await letThrough();
  await see('Books');
  expect(sandbox.sentTo('POST', NODES)).toMatchObject([{ name: 'Toys' }, { name: 'Books' }]);
});

test('a refused category gives way to the next one, and holds none of them back', async () => {
  await open();
  await press('More catalogue tools');
  const { answer, give } = heldAnswer();
  sandbox.answerOnce('POST', NODES, 409, answer);
  for (const name of ['Toys', 'Books']) {
    await type('New category (level 1)', name);
    await press('Add category');
  }
  await type('New category (level 1)', 'Ga');
  await settle(() => give({ error: 'There is one already.' }));
  await see('Books');
  expect(screen.getByLabelText('New category (level 1)')).toHaveDisplayValue('Ga');
});

test('a category whose answer was lost is not added twice, nor as a draft', async () => {
  await open();
  await press('More catalogue tools');
  await type('New category (level 1)', 'Toys');
  sandbox.answerOnce('POST', NODES, 504, {});
  await press('Add category');
  await see(/may have gone through/);
  await press('Add as draft (not public yet)');
  await see(/may have gone through, so nothing was sent/);
  expect(sandbox.sentTo('POST', NODES)).toHaveLength(1);
});

test('a picture is sent with the ending of its kind, and a refused permission is told', async () => {
  const ask = jest.spyOn(photoPicker, 'askPermission').mockResolvedValue(false);
  jest.spyOn(photoPicker, 'pick').mockResolvedValue({ base64: 'aGVsbG8=', mediaType: 'image/png' });
  await open();
  await edit('cement', 'Sub-subcategory: Cement');
  await press('Change picture');
  await see('Photo permission was denied.');
  ask.mockResolvedValue(true);
  await press('Change picture');
  await gone('Photo permission was denied.');
  await waitFor(() =>
    expect(sandbox.sentTo('POST', '/operations/categories/cement/image')).toEqual([
      { dataBase64: 'aGVsbG8=', filename: 'picture.png' },
    ]),
  );
});

test('listing rules go out one by one, with the reason and only what was edited', async () => {
  await open();
  await edit('smartphones', 'Sub-subcategory: Smartphones');
  await press('Advanced changes and rules');
  await see('Listing rules for Electronics › Phones › Smartphones');
  await see('Refurbished allowed: Follow parent (in effect: yes, from Electronics)');
  await type('Reason (kept in the history)', 'As agreed');
  await type('Product ID for a return policy override', ' product-9 ');
  await press('Clear product policy');
  await settle(() => undefined);
  const sent = sandbox.sentTo('PATCH', `${NODES}/smartphones`);
  expect(sent).toEqual([
    {
      productReturnOverride: { productId: 'product-9', classification: null, profile: null },
      version: 1,
      reason: 'As agreed',
    },
  ]);

  await see(/ · UPDATE · .* · "As agreed"$/);
  expect(screen.getByLabelText('Reason (kept in the history)').props.value).toBe('');
  await type('GS1 GPC brick (8 digits)', '1');
  await press('Save codes, address and variants');
  await see('GS1 GPC and UNSPSC codes have 8 digits.');
  expect(screen.getByLabelText('GS1 GPC brick (8 digits)').props.value).toBe('1');
});

test('a detail is asked of sellers in the marketplaces that were typed', async () => {
  await open();
  await edit('shoes', 'Subcategory: Shoes');
  await press('Advanced changes and rules');
  await see('No details are asked in B2C yet.');
  await type('Key (e.g. screen_size)', 'sole');
  await type('Label', 'Sole');
  await type('Marketplaces (B2C, B2B, C2C)', 'b2c, b2b');
  await type('Choices (comma separated; one choice for text, several for multiple)', ' , ');
  await press('Save detail');
  await see('Sole (text) · B2C B2B · set here');
  expect(sandbox.sentTo('PUT', '/operations/category-attributes')).toEqual([
    {
      categoryId: 'shoes',
      key: 'sole',
      label: 'Sole',
      dataType: 'TEXT',
      options: [],
      channels: ['B2C', 'B2B'],
      required: false,
      requiredB2b: false,
      requiredC2c: false,
      searchable: true,
      filterable: true,
    },
  ]);
});

test('the check for Build opens at once, and leads to categories and old records', async () => {
  await open('BUILD');
  await see('Catalogue needs attention');
  await see('Plumbing: no active product types. Check the catalogue.');
  await press('Roofing (1)');
  await press('Iron sheets');
  await see('Sub-subcategory: Iron sheets');

  await press('Check specialist catalogues');
  await press('Open category old-hardware');
  await see('This category is not in the current catalogue. Check old records below.');
  await see('Catalogue health and old records');
  expect(screen.getByLabelText('Find a category').props.value).toBe('old-hardware');
});

test('an old record is settled, and what was typed for it stays after a refusal', async () => {
  await open();
  await press('More catalogue tools');
  await press('Check now');
  await see('The catalogue has structural problems (below).');
  await see('Hardware (shops) → no destination · 4 products still in it');
  const destinations = () => screen.getAllByLabelText('Destination category id');
  await type('Destination category id', 'hardwear', 0);
  await press('Map Hardware');
  await see('This category does not exist.');
  expect(destinations()[0]?.props.value).toBe('hardwear');
  await type('Destination category id', 'building ', 0);
  await press('Map Hardware');
  await gone('Hardware (shops) → no destination · 4 products still in it');
  await press('Retire Handsets');
  await press('direct mapping');
  await see('Hardware (shops) → Building · 4 products still in it');
  const settled = '/operations/catalogue/legacy-mappings';
  expect(sandbox.sentTo('POST', `${settled}/old-hardware`)[1]).toEqual({
    outcome: 'DIRECT_MAPPING',
    targetId: 'building',
    reason: '',
  });
  expect(sandbox.sentTo('POST', `${settled}/old-handsets`)).toEqual([{ outcome: 'DEPRECATED' }]);
});

test('buyers of a channel are shown what they find, until the channel is pressed again', async () => {
  await open();
  await press('More catalogue tools');
  await press('C2C');
  await see(/^Fashion 1 subcategories/);
  await press('C2C');
  await gone(/^Fashion 1 subcategories/);
});
