export interface Product {
  code: string;
  name: string;
  quantity: string;
  batchNo?: string;
}

export interface Document {
  no: string;
  warehousingDate: string;
  warehouseName: string | null;
  toExamineStatus: number;
  toExamineStatusText: string | null;
  tags: string[];
  products: readonly Product[];
}

export const STATES = ['未审核', '审核中', '已审核', '反审中'];

export const products: readonly Product[] = [
  '深沟球轴承 6204',
  '斜齿轮 M2-40T',
  '直线导轨 HGR20',
  '联轴器 D30',
  '伺服电机 750W',
  '气缸 SC63×100',
].map((name, index) => ({ code: `CP-${index + 1}`, name, quantity: '' }));

/** What a server would hold. */
export const documents: Document[] = Array.from({ length: 34 }, (_, index) => ({
  no: `WMS-QTRK-${String(340 - index).padStart(4, '0')}`,
  warehousingDate: `2026-05-${String(30 - (index % 28)).padStart(2, '0')}T00:00:00`,
  warehouseName: index % 5 ? '原材料仓' : null,
  toExamineStatus: index % 4,
  toExamineStatusText: STATES[index % 4]!,
  tags: ['加急', '免检', '外协', '样品', '返修', '寄售'].slice(0, index % 7),
  products: products.slice(0, 1 + (index % 3)).map(product => ({ ...product, quantity: '12' })),
}));
