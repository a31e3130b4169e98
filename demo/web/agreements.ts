import { html } from 'hono/html';

/** Title, then headings with their paragraphs. */
const texts: Record<string, [title: string, ...sections: [heading: string, ...texts: string[]][]]> = {
  serviceAgreement: [
    '服务协议',
    [
      '一、服务内容',
      'vuda 为制造企业提供考勤、审批、客户、订单、仓储与生产管理等在线服务。具体功能以您所在组织开通的版本为准。',
    ],
    [
      '二、账号',
      '您应使用本人手机号码注册，并妥善保管密码与短信验证码。同一账号可同时登录一台 Web 端和一台 App 端。',
      '您所在组织的管理员可以将您加入或移出该组织。',
    ],
    ['三、使用规范', '您应保证所填写的单据、打卡位置和照片真实有效，不得利用本服务从事违法活动。'],
    ['四、数据归属', '业务数据归您所在的组织所有，我们仅为提供服务之目的进行存储与处理。'],
    ['五、协议变更', '协议内容如有调整，我们会在应用内公告。您继续使用服务即视为接受变更后的协议。'],
  ],
  privacyPolicy: [
    '隐私政策',
    [
      '一、我们收集的信息',
      '注册时的手机号码、实名认证时的姓名与证件信息，以及您在使用考勤、外出登记等功能时的位置、Wi-Fi 信息和照片。',
    ],
    ['二、信息的使用', '上述信息仅用于身份核验、考勤计算和您所在组织的业务管理，不会用于广告推送。'],
    [
      '三、信息的共享',
      '除地图服务、消息推送服务所必需的信息外，未经您同意我们不会向第三方提供您的个人信息。',
    ],
    ['四、信息的保存', '个人信息保存在中国境内。您注销账号后，我们会在 30 日内删除或匿名化处理。'],
    ['五、您的权利', '您可以在“我的”中查询、更正个人信息，或申请注销账号。'],
  ],
  appAuthApplyAndUseSituationExplain: [
    '应用权限申请与使用情况说明',
    ['相机', '扫描二维码、拍摄外勤与签收照片、录入人脸时使用。'],
    ['位置', '上下班打卡、外出登记、查看附近客户时使用。'],
    ['电话', '拨打客户电话并生成通话记录时使用。'],
    ['存储', '保存与打开附件时使用。'],
    ['通知', '提醒待办、审批与排班变化时使用。'],
  ],
};

/** Name, title and content of each. */
export const agreements = Object.entries(texts).map(
  ([name, [title, ...sections]]) =>
    [
      name,
      title,
      html`<h1>${title}</h1>${sections.map(
        ([heading, ...texts]) =>
          html`<section><h2>${heading}</h2>${texts.map(text => html`<p>${text}</p>`)}</section>`,
      )}`,
    ] as const,
);
