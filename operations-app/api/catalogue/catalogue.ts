import { del, getNow, patch, path, post, put, type StillSo } from '../request';

/** How the goods of a category are sold: by shops, wholesale, or from person to person. */
export type SalesChannel = 'B2C' | 'B2B' | 'C2C';

/** A category as the catalogue has it, whatever its state. */
export interface CatalogueNode {
  id: string;
  /** Null at the top. */
  parent_id?: string | null;
  level: 1 | 2 | 3;
  name: string;
  description?: string | null;
  /** Other names that buyers use. */
  aliases: string[];
  /** Its way down from the top, to be read. */
  path?: string | null;
  status: 'ACTIVE' | 'DRAFT' | 'HIDDEN' | 'ARCHIVED';
  /** Where it may be sold. */
  channels: SalesChannel[];
  image_url: string;
  image_fallback_url: string;
  merchant_listings: number;
  c2c_listings: number;
  /** Commission bands on it. */
  bands?: number | null;
  child_count?: number | null;
  version: number;
}

/** What uses a category and those below it. */
export interface CategoryUsage {
  children: number;
  products: number;
  merchant_listings: number;
  c2c_listings: number;
  bands: number;
  commission_rates: number;
  wholesale_rates: number;
  tax_rules: number;
}

const node = (id: string) => path`/operations/catalogue/nodes/${id}`;

/** The whole tree; siblings stand in the order in which they are shown. */
export const getCatalogue = () => getNow<{ nodes: CatalogueNode[] }>('/operations/catalogue');

export const getCategoryUsage = (id: string) => getNow<CategoryUsage>(`${node(id)}/dependencies`);

export const addCatalogueNode = (added: {
  name: string;
  /** Null at the top. */
  parentId?: string | null;
  status: 'ACTIVE' | 'DRAFT';
}) => post('/operations/catalogue/nodes', added, { as: [added.name, added.parentId] });

export interface NodeEdit {
  name: string;
  description: string;
  /** One text, with commas between them. */
  aliases: string;
  channels: SalesChannel[];
}

/** @param version The one that was seen: the service refuses to change a later one. */
export const editCatalogueNode = (id: string, edit: NodeEdit, version: number) =>
  patch(node(id), { ...edit, version }, 'versioned');

export const setNodeStatus = (
  id: string,
  change: { status: 'ACTIVE' | 'DRAFT' | 'HIDDEN'; version: number; reason?: string },
) => patch(node(id), change, 'versioned');

/** @param ids All siblings in their new order. */
export const orderSiblings = (parentId: string | null, ids: string[], still: StillSo) =>
  put('/operations/catalogue/order', { parentId, ids }, still);

export const restoreNode = (id: string, still: StillSo) =>
  post(`${node(id)}/restore`, undefined, still);
export const archiveNode = (id: string, version: number) =>
  post(`${node(id)}/archive`, { version }, 'versioned');
export const deleteNode = (id: string, _still: StillSo) => del(node(id));
/** @param parentId Null makes it a top-level category. */
export const moveNode = (id: string, parentId: string | null, version: number) =>
  post(`${node(id)}/move`, { parentId, version }, 'versioned');
export const mergeNode = (id: string, targetId: string, still: StillSo) =>
  post(`${node(id)}/merge`, { targetId }, still);

const picture = (id: string) => path`/operations/categories/${id}/image`;

export const setCategoryPicture = (id: string, file: { dataBase64: string; filename: string }) =>
  post(picture(id), file, 'same again');
/** The default picture shows again. */
export const removeCategoryPicture = (id: string) => del(picture(id));
