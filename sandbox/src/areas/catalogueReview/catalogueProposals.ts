/*
 * Handles products on their way into the catalogue, either as a merchant's proposal that staff
 * decide on or as rows of a pasted table. Proposals are built once from the seeds and then changed
 * in place, so a decision moves one from the list of one status to that of another. Approval and
 * import both end in the shared product store, where other areas can find the result. A decision
 * carries the version the worker saw, and a stale one is turned down.
 */
import type {
  CatalogueProposal,
  ProductImport,
  ProposalDecision,
  ProposalStatus,
} from '../../../../operations-app/api/catalogueReview/catalogueProposals';
import { type Area, bodyOf } from '../../area';
import { CATALOGUE_PROPOSALS, type ProposalSeed } from '../../data/catalogueProposals';
import { MERCHANTS, type MerchantId } from '../../data/marketplace';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import type { World } from '../../world/world';

const PAGE_SIZE = 200;
const PATH = '/operations/catalogue-proposals';

/** Its merchant sends it again while it is first decided on. */
const RESENT = 'Power bank, 10,000 mAh';

/**
 * Makes the status required and keeps the merchant's id, which approval needs to enter the
 * merchant as seller.
 */
interface Proposal extends CatalogueProposal {
  status: ProposalStatus;
  merchantId?: MerchantId;
}

/**
 * Maps the last part of the address to the status it leads to. A word without an entry, such as
 * "archive", gives no status, and the handler answers 404.
 */
const DECIDED: Readonly<Record<string, ProposalStatus>> = {
  approve: 'APPROVED',
  'request-changes': 'NEEDS_CHANGES',
  reject: 'REJECTED',
};

function proposalFrom(seed: ProposalSeed, place: number, { categories }: World): Proposal {
  const { name, status = 'PENDING', merchantId, categoryId, reason = null } = seed;
  // The order is fixed: weight first, then length, width and height. A seed without a pack leaves
  // all four undefined.
  const [weight_kg, length_cm, width_cm, height_cm] = seed.packed ?? [];
  // Ids count from 1, so the first seed becomes proposal-1. A proposal sent again twice starts at
  // version 3. For a category without a parent, category and subcategory are the same id.
  return {
    proposal_id: `proposal-${place + 1}`,
    version: 1 + (seed.resubmitted ?? 0),
    status,
    name,
    merchantId,
    merchant: merchantId && { business_name: MERCHANTS[merchantId].name },
    category_id: categories.with(categoryId).parentId ?? categoryId,
    subcategory_id: categoryId,
    brand: seed.brand,
    barcode: seed.barcode,
    photo_urls: seed.photos?.map((words) => `/sandbox/products/${encodeURIComponent(words)}`),
    weight_kg,
    length_cm,
    width_cm,
    height_cm,
    description: seed.description,
    duplicate_candidates: seed.similar?.map(([similar, match]) => ({ name: similar, match })),
    ai_assisted: seed.assisted,
    resubmit_count: seed.resubmitted ?? 0,
    review_reason: reason,
  };
}

/**
 * The words go into the picture's markup, where < or & would begin a tag or an entity and break
 * it, so both become spaces.
 */
const drawPack = (words: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120">
<path fill="#e7e2d8" d="M0 0h120v120H0z"/><path fill="#fff" stroke="#b98a55" d="M12 25h96v70H12z"/>
<path fill="#1f7a4d" d="M12 25h96v16H12z"/><text x="60" y="72" font-family="sans-serif" font-size="11"
 font-weight="600" text-anchor="middle" fill="#333c46">${words.replace(/[<&]/g, ' ')}</text></svg>`;

/** A line of a pasted table; a cell in quotes may hold commas. */
const cellsOf = (line: string): string[] =>
  line.split(/,(?=(?:[^"]*"[^"]*")*[^"]*$)/).map((cell) => cell.trim().replace(/^"|"$/g, ''));

/** Products that merchants want in the catalogue, and those that the staff add by themselves. */
export const catalogueProposals: Area = (app, world) => {
  const { categories, catalogueProducts: products } = world;
  const proposals = CATALOGUE_PROPOSALS.map((seed, place) => proposalFrom(seed, place, world));
  // Makes sure the simulated second sending happens once; without it, the version would move on at
  // each attempt and no decision could succeed.
  let resent = false;

  // Beside the endpoints: a picture is asked for without the worker's sign-in.
  app.get('/sandbox/products/:words', (c) =>
    c.body(drawPack(c.req.param('words')), 200, { 'Content-Type': 'image/svg+xml' }),
  );

  app.get(PATH, (c) => {
    moduleHoldersOnly(c.var.person, 'MERCHANT_PARTNERS');
    const { status, q = '', page = '1' } = c.req.query();
    // The status must match exactly, so a request without one gets an empty list.
    const found = proposals.filter(
      ({ status: now, name, merchant }) =>
        now === status && mentions(q, `${name}\n${merchant?.business_name}`),
    );
    // Pages count from 1: page 2 starts at (2 - 1) * 200 = 200, and a page past the end is empty.
    const start = (Number(page) - 1) * PAGE_SIZE;
    return c.json<CatalogueProposal[]>(found.slice(start, start + PAGE_SIZE));
  });

  app.post(`${PATH}/:id/:action`, async (c) => {
    moduleHoldersOnly(c.var.person, 'MERCHANT_PARTNERS');
    const { id, action } = c.req.param();
    const status = DECIDED[action];
    const proposal = proposals.find(({ proposal_id }) => proposal_id === id);
    if (!status || !proposal) return refuse(404, 'This proposal does not exist.');
    const { expectedVersion, reason = '' } = await bodyOf<ProposalDecision>(c);
    // Has to come before the version check. The first attempt raises the version, say from 1 to 2,
    // so the worker's 1 is refused; after loading the list again, the next attempt can pass.
    if (proposal.name === RESENT && !resent) {
      resent = true;
      proposal.version += 1;
      proposal.resubmit_count = 1;
    }
    // Stops a decision based on old content, and also a second decision, since a proposal is no
    // longer PENDING after the first.
    if (proposal.version !== expectedVersion || proposal.status !== 'PENDING') {
      return refuse(409, 'This product has changed since you opened it. Load the list again.');
    }
    // Approval needs no reason. Spaces at the ends don't count towards the 5 characters.
    if (action !== 'approve' && reason.trim().length < 5) {
      return refuse(400, 'Tell the merchant why, in 5 characters or more.');
    }
    // Changes the kept proposal itself and raises its version by one, so another worker's copy of
    // the list is stale from here on.
    Object.assign(proposal, { status, version: expectedVersion + 1, review_reason: reason });
    if (status === 'APPROVED') {
      const { name, subcategory_id: categoryId, barcode = null, merchantId } = proposal;
      // Its merchant has waited only for this to sell it.
      const sellers = merchantId ? [{ merchantId, published: true }] : [];
      // The product is filed under the subcategory. A proposal without a merchant enters the
      // catalogue with no sellers.
      products.add({ name, categoryId, barcode, sellers });
    }
    return c.json({});
  });

  /** Adds the product of one row; otherwise says what keeps it out. */
  function addRow([name = '', categoryId = '', subcategoryId = '']: string[]) {
    if (!name) return { status: 'INVALID', reason: 'The name is missing.' };
    const below = categories.rows.find(({ id }) => id === subcategoryId);
    // An unknown subcategory gives undefined here, which can't equal the text of a cell, so one
    // test covers both an unknown id and a wrong parent.
    if (below?.parentId !== categoryId) {
      return {
        status: 'INVALID',
        reason: `"${subcategoryId}" is no subcategory of "${categoryId}".`,
      };
    }
    // The same name may exist in another subcategory; within one, "Soap" and "soap" are the same
    // product.
    const same = (product: (typeof products.all)[number]) =>
      product.categoryId === subcategoryId && product.name.toLowerCase() === name.toLowerCase();
    if (products.all.some(same)) return { status: 'SKIPPED', reason: 'In the catalogue already.' };
    products.add({ name, categoryId: subcategoryId });
    return { status: 'CREATED' };
  }

  app.post('/operations/catalogue-products/import', async (c) => {
    moduleHoldersOnly(c.var.person, 'MERCHANT_PARTNERS');
    const { csv = '' } = await bodyOf<{ csv: string }>(c);
    const lines = csv.split('\n').filter((line) => line.trim());
    // cellsOf splits at a comma only if an even number of quotes follows it, so "Bag,
    // large",bags,totes gives three cells. The row of column names is recognised by its first
    // cell, "name", wherever it stands.
    const rows = lines.map(cellsOf).filter(([name]) => name !== 'name');
    if (!rows.length) return refuse(400, 'There are no rows below the names of the columns.');
    // Rows are numbered after blank lines and column names are gone, so the first product is row
    // 1. Each is handled alone: those already added stay when a later one is invalid.
    const results = rows.map((cells, index) => ({ row: index + 1, ...addRow(cells) }));
    const created = results.filter(({ status }) => status === 'CREATED').length;
    return c.json<ProductImport>({ created, rows: rows.length, results });
  });
};
