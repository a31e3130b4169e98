/** Says whether the product of a line has batches, serial numbers or a shelf life. A missing flag means no. */
export interface ManagedLine {
  productFeature?: {
    isBatchManagementEnabled?: boolean | null;
    isShelfLifeManagementEnabled?: boolean | null;
    isSerialNumberManagementEnabled?: boolean | null;
  } | null;
}

export const hasBatches = ({ productFeature }: ManagedLine) =>
  productFeature?.isBatchManagementEnabled === true;

export const hasShelfLife = ({ productFeature }: ManagedLine) =>
  productFeature?.isShelfLifeManagementEnabled === true;

export const hasSerials = ({ productFeature }: ManagedLine) =>
  productFeature?.isSerialNumberManagementEnabled === true;

/** How a row shows serial numbers: "3个". */
export const serialCount = (serials: readonly unknown[] | null | undefined) =>
  serials?.length ? `${serials.length}个` : undefined;
