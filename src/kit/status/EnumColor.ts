const grey = '#999999';
const green = '#31DABB';
const blue = '#3FA4FA';
const orange = '#F8B551';
const pink = '#EA68A2';
const violet = '#8F82BC';
const unknown = '#9E9E9E';

export type StatusModule = 'crm' | 'oms' | 'wms' | 'mes';

/** By module and status field: the colours of the values 0, 1, 2 … The modules mean different things by the same names. */
const colours: Record<StatusModule, Record<string, readonly string[]>> = {
  crm: {
    orderStatus: [blue, grey],
    approvalStatus: [grey, orange, blue, pink],
    deliveryOrderStatus: [grey, green, blue],
    outboundStatus: [grey, green, blue],
    deliveryStatus: [grey, green, blue],
    receiveStatus: [grey, green, blue],
    paymentStatus: [grey, orange, blue, pink],
    invoiceStatus: [grey, orange, blue, green],
    reconciliationStatus: [grey, green, blue],
  },
  oms: {
    approvalStatus: [grey, orange, pink, blue],
    outboundStatus: [grey, green, blue],
    deliveryStatus: [grey, blue, blue],
    receiveStatus: [grey, blue, blue],
  },
  wms: {
    completeStatus: [grey, green, blue],
    toExamineStatus: [grey, orange, blue, pink],
    endStatus: [grey, blue],
    inWarehouseStatus: [grey, blue, green, violet],
  },
  mes: {
    completeStatus: [grey, orange, blue],
    workOrderStatus: [grey, orange, grey, blue, pink],
    approvalStatus: [grey, orange, blue, pink],
    confirmStatus: [grey, blue],
    endStatus: [grey, blue],
    inWarehouseStatus: [grey, blue, green, violet],
  },
};

/** The colour in which a module shows a status; a missing value counts as 0. */
export const EnumColor = {
  getColor: (module: StatusModule, field: string, value: number | null | undefined) =>
    colours[module][field]?.[value ?? 0] ?? unknown,
};
