/*
 * Answers requests that forms share: pick lists, a company search, document numbers and letter
 * codes for names. The lists come from constants, and the industry tree is built at each call to
 * the depth asked for. The only state is the last used number of each business code, held in
 * memory. Generating a number merely shows the next one; the counter moves when the number is
 * consumed.
 */
import { type Api, paged } from '../Api';

/** Requests that the forms of many modules make: lists to choose from, and document numbers. */
export function fields(api: Api) {
  api.get('/api/countryregion/get-countryregion', () => countries, 'host');
  api.get('/api/industry/get-industry', () => industries(2), 'host');
  // The text below goes four levels deep, so this is the whole tree, while the route above stops
  // after two.
  api.get('/api/crm-industry/get-industry', () => industries(4));
  api.get('/api/rule-setting/state-list', () => ({ items: customerStates }));

  api.post('/api/customer-tool/search-company-list', ({ body }) => {
    // Matches any part of the name: 锐 is in three of the short names, each of which has two
    // companies, so it finds six.
    const found = companies.filter(name => name.includes(body.keywords));
    // Ids are positions in this result, so the same company can get another id in the next search.
    // In the replacement, "$&" stands for the matched text.
    const items = found.map((name, index) => ({
      id: `company-${index}`,
      companyName: name.replaceAll(body.keywords, '<strong>$&</strong>'),
      juridicalPerson: '沈国平',
      companyStatus: '存续',
      companyTags: [],
    }));
    return paged(items, body);
  });

  documentNumbers(api);
}

const countries =
  '中国 中国香港 中国澳门 中国台湾 日本 韩国 越南 泰国 马来西亚 新加坡 印度 德国 意大利 美国 墨西哥'.split(
    ' ',
  );

/**
 * Names and colours are paired by position, so a new state needs a colour at the same place.
 */
export const customerStates = ['潜在', '意向', '合作中', '已流失'].map((stateName, index) => ({
  id: `state-${index + 1}`,
  stateName,
  stateColor: ['#F8B551', '#3FA4FA', '#31DABB', '#999999'][index],
}));

const companies = [
  '恒精',
  '海锐',
  '嘉成',
  '铭泰',
  '新锐',
  '宏达',
  '华兴',
  '锐科',
  '金鼎',
  '联创',
  '德丰',
].flatMap(name => [`苏州${name}机械有限公司`, `昆山${name}精密模具有限公司`]);

/** Each further sign at the start of a line means one level deeper. */
const industryNames = `
制造业
-通用设备制造业
--金属加工机械制造
---金属切削机床制造
---铸造机械制造
--轴承、齿轮和传动部件制造
---滚动轴承制造
---齿轮及齿轮减、变速箱制造
--泵、阀门、压缩机制造
-专用设备制造业
--模具制造
--电子元器件专用设备制造
-汽车零部件制造业
-金属制品业
--金属表面处理
批发和零售业
-五金产品批发
-机械设备批发
农、林、牧、渔业`;

interface Industry {
  code: string;
  parentCode: string | null;
  name: string;
  level: number;
  isValid: boolean;
  children: Industry[];
}

/**
 * Builds the tree in one pass. `above` holds the latest industry of each level, so a line's parent
 * must come before it, and a line may go only one level deeper than the one before.
 */
function industries(depth: number) {
  const tops: Industry[] = [];
  const above: Industry[] = [];
  for (const line of industryNames.trim().split('\n')) {
    const name = line.replace(/^-*/, '');
    // Two signs, as in "--模具制造", make level 3.
    const level = line.length - name.length + 1;
    if (level > depth) continue;
    // At level 1 the index is -1, which finds nothing, so the industry joins the top list.
    const parent = above[level - 2];
    const siblings = parent?.children ?? tops;
    // The code is the parent's code plus the position among the siblings: 制造业 is A1, its first
    // child A11 and that one's first child A111. A level takes one digit as long as no parent has
    // more than nine children.
    const code = `${parent?.code ?? 'A'}${siblings.length + 1}`;
    const industry = { code, parentCode: parent?.code ?? null, name, level, isValid: true, children: [] };
    siblings.push(industry);
    above[level - 1] = industry;
  }
  return tops;
}

/** The values that a rule is built from. Rules that are not listed take none. */
const numberRules: Record<string, string> = {
  'CRM-XSSJ': 'CustomerNo ManagerNameLetter',
  'CRM-XSDD': 'CustomerNo ManagerNameLetter',
  'WMS-CGRK': 'WarehouseCode WarehousingDate',
  'WMS-QTRK': 'WarehouseCode WarehousingDate',
  'WMS-XSCK': 'WarehouseCode DeliveryDate',
  'WMS-QTCK': 'WarehouseCode OutboundDate',
  'WMS-DBRK': 'InWarehouseNo WarehousingDate',
  'WMS-WWLLCK': 'WarehouseCode OutboundDate',
  'WMS-SCLLCK': 'WarehouseCode OutboundDate',
  'WMS-KNYD': 'WarehouseNo MoveDate',
  'WMS-QTRKSQ': 'WarehouseNo ApplyWarehousingDate',
  'WMS-QTCKSQ': 'WarehouseNo OutboundDate',
  'WMS-WWSCRK': 'WarehouseCode WarehousingDate',
  'WMS-WWTLRK': 'WarehouseCode WarehousingDate',
  'WMS-KJDBSQ': 'OutWarehouseNo InWarehouseNo',
  'WMS-DBCK': 'OutWarehouseNo OutboundDate',
  'WMS-PC': 'ProductCode WarehousingDate',
  'MES-GXBG': 'ReportDate',
  'MES-GDBG': 'ProductionDate',
};

/** Numbers such as "XSCK-CK01-20260501-0003". A number goes up when it has been used. */
function documentNumbers(api: Api) {
  const used = new Map<string, number>();

  api.post('/api/code-generator/generate-code', ({ body: { businessCode, fields = {} } }) => {
    const codes = numberRules[businessCode]?.split(' ') ?? [];
    // Reads the counter without changing it, so asking twice before the number is consumed gives
    // the same number.
    const sequenceNumber = (used.get(businessCode) ?? 0) + 1;
    // Missing and empty values are left out, and the code is then reported as incomplete. For
    // 'WMS-XSCK' with only WarehouseCode "CK01", the first result is "XSCK-CK01-0001".
    const values = codes.map(code => fields[code]).filter(Boolean);
    const number = String(sequenceNumber).padStart(4, '0');
    return {
      businessCode,
      sequenceNumberResetRule: '不重置',
      sequenceNumber,
      codeResult: [businessCode.replace(/^.*-/, ''), ...values, number].join('-'),
      isCodeComplete: values.length === codes.length,
      fields: codes.map(fieldCode => ({ fieldCode, fieldName: fieldCode })),
    };
  });

  api.post('/api/code-generator/consume-code', ({ body: { businessCode, sequenceNumber = 0 } }) => {
    // The maximum keeps the counter from going back: after 5, consuming 3 leaves it at 5. A
    // request without a number changes nothing.
    used.set(businessCode, Math.max(used.get(businessCode) ?? 0, sequenceNumber));
  });

  api.get('/api/product/mnemonicCode', ({ query }) => initials(query.name ?? ''));
}

/** For each Latin letter, the first Chinese character whose pinyin begins with it. */
const firsts = [...'阿八嚓咑妸发旮哈讥咔垃妈拏噢妑七呥仨他穵夕丫匝'];
/**
 * Matches `firsts` place by place, 23 entries each. I, U and V are absent because no pinyin
 * syllable begins with them.
 */
const letters = [...'ABCDEFGHJKLMNOPQRSTWXYZ'];
/**
 * Takes the last entry of `firsts` that does not sort after the sign, which relies on Chinese
 * collation by pinyin. 轴承 becomes "ZC". A sign that sorts before the first entry finds no letter
 * and adds nothing.
 */
const initials = (name: string) =>
  [...name]
    .map(sign => letters[firsts.findLastIndex(first => first.localeCompare(sign, 'zh') <= 0)])
    .join('');
