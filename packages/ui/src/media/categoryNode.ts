/** A category of the catalogue with those below it. */
export interface CategoryNode {
  /** Unique in the whole tree. */
  id: string;
  name: string;
  children?: CategoryNode[] | null;
  /** The category's own picture: an address, or a path of the service. */
  image_url?: string | null;
  image_fallback_url?: string | null;
}
