/*
 * Holds the fixed suppliers, customers and tags, whose ids come from their position, so a new
 * entry belongs at the end of its list to leave the other ids as they are.
 */
import { daysAgo } from '../moments';

/**
 * Numbers are padded to three digits: the twelfth is "GYS012".
 */
export const suppliers = [
  '无锡精工轴承有限公司',
  '江阴华瑞特钢有限公司',
  '上海润泽化工科技有限公司',
  '深圳启航伺服技术有限公司',
  '海盐标准件厂',
  '昆山永固表面处理有限公司',
  '常熟安盾劳保用品有限公司',
  '宁德远能电池有限公司',
  '苏州工业园区新联精密传动设备进出口贸易有限公司',
  '太仓宏发铜业有限公司',
  '吴江顺达包装材料厂',
  '张家港恒力热处理有限公司',
].map((supplierName, index) => ({
  supplierId: `supplier-${index + 1}`,
  supplierNo: `GYS${String(index + 1).padStart(3, '0')}`,
  supplierName,
}));

export const customers = ['杭州联创自动化有限公司', '合肥德丰电器有限公司', '南京金鼎重工有限公司'].map(
  (customerName, index) => ({
    customerId: `customer-${index + 1}`,
    customerNo: `KH00${index + 1}`,
    customerName,
  }),
);

export const tags = ['加急', '样品', '需质检', '易碎', '月结', '赠品', '大件'].map((tagName, index) => ({
  id: `wms-tag-${index + 1}`,
  moduleCode: 'WMS',
  tagName,
  backgroundColor: '#E8F0FF',
  fontColor: '#3F6FFA',
  creationTime: daysAgo(300),
}));
