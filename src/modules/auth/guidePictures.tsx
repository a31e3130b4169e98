/** What the app is for, in four pictures. */
export const guidePictures = [
  {
    title: '消息及时送达',
    words: '通知、审批和待办，一处看全',
    colours: 'from-[#e3ecff]',
    drawing: (
      <>
        <circle cx="140" cy="122" r="104" fill="#fff" opacity="0.6" />
        <rect x="84" y="30" width="112" height="190" rx="18" fill="#fff" stroke="#c3d3ff" strokeWidth="4" />
        <rect x="122" y="42" width="36" height="5" rx="2.500" fill="#dbe5ff" />
        <rect x="98" y="66" width="84" height="30" rx="8" fill="#ecf1ff" />
        <rect x="98" y="106" width="84" height="30" rx="8" fill="#ecf1ff" />
        <rect x="98" y="146" width="84" height="30" rx="8" fill="#ecf1ff" />
        <path
          d="M110 77h44m-44 9h28m-28 31h44m-44 9h28m-28 31h44m-44 9h28"
          stroke="#a9bffd"
          strokeWidth="4"
          strokeLinecap="round"
        />
        <path
          d="M178 56h62a12 12 0 0 1 12 12v30a12 12 0 0 1-12 12h-34l-16 14v-14h-12a12 12 0 0 1-12-12V68a12 12 0 0 1 12-12Z"
          fill="#4977fc"
        />
        <path d="M184 76h50m-50 14h32" stroke="#fff" strokeWidth="6" strokeLinecap="round" />
        <circle cx="250" cy="58" r="11" fill="#f5483b" />
        <path
          d="M34 128h44a10 10 0 0 1 10 10v22a10 10 0 0 1-10 10h-8v12l-14-12H34a10 10 0 0 1-10-10v-22a10 10 0 0 1 10-10Z"
          fill="#49bbfc"
        />
        <path d="M40 144h32m-32 11h20" stroke="#fff" strokeWidth="5" strokeLinecap="round" />
      </>
    ),
  },
  {
    title: '考勤审批，掌上完成',
    words: '打卡、外勤、请假，几秒办好',
    colours: 'from-[#def4ff]',
    drawing: (
      <>
        <circle cx="140" cy="122" r="104" fill="#fff" opacity="0.6" />
        <circle cx="126" cy="120" r="72" fill="#fff" stroke="#bfe4fb" strokeWidth="5" />
        <path
          d="M126 62v10m0 96v10m58-58h-10m-96 0H68"
          stroke="#bfe4fb"
          strokeWidth="6"
          strokeLinecap="round"
        />
        <path
          d="M126 82v40l26 18"
          fill="none"
          stroke="#4977fc"
          strokeWidth="9"
          strokeLinecap="round"
          strokeLinejoin="round"
        />
        <circle cx="126" cy="121" r="7" fill="#4977fc" />
        <circle cx="200" cy="172" r="36" fill="#31dabb" />
        <path
          d="m184 172 12 12 22-24"
          fill="none"
          stroke="#fff"
          strokeWidth="9"
          strokeLinecap="round"
          strokeLinejoin="round"
        />
        <path d="M222 52c13 0 23 10 23 23 0 17-23 36-23 36s-23-19-23-36c0-13 10-23 23-23Z" fill="#49bbfc" />
        <circle cx="222" cy="75" r="8" fill="#fff" />
      </>
    ),
  },
  {
    title: '生产仓储，一扫即知',
    words: '入库、领料、报工，数量清清楚楚',
    colours: 'from-[#e9e8ff]',
    drawing: (
      <>
        <circle cx="140" cy="122" r="104" fill="#fff" opacity="0.6" />
        <path d="M36 208V104l46-24v28l46-28v28l46-28v128Z" fill="#cdd7fb" />
        <path d="M58 132h22v20H58Zm42 0h22v20h-22Zm42 0h22v20h-22Z" fill="#fff" />
        <rect x="150" y="134" width="84" height="74" rx="6" fill="#4977fc" />
        <path d="M182 134h20v26l-10-7-10 7Z" fill="#fff" />
        <rect x="168" y="82" width="58" height="52" rx="6" fill="#8eabfd" />
        <path d="M190 82h14v18l-7-5-7 5Z" fill="#fff" />
        <path d="M78 168h52v40H78Z" fill="#8f9ef8" />
        <path d="M30 210h222" stroke="#aebcf6" strokeWidth="5" strokeLinecap="round" />
        <path
          d="M222 34h16v16m-52-16h-16v16"
          fill="none"
          stroke="#49bbfc"
          strokeWidth="6"
          strokeLinecap="round"
          strokeLinejoin="round"
        />
        <path d="M164 62h80" stroke="#49bbfc" strokeWidth="5" strokeLinecap="round" />
      </>
    ),
  },
  {
    title: '数据在手，心中有数',
    words: '客户、订单、看板，随时掌握',
    colours: 'from-[#dff7f0]',
    drawing: (
      <>
        <circle cx="140" cy="122" r="104" fill="#fff" opacity="0.6" />
        <rect x="38" y="48" width="204" height="148" rx="16" fill="#fff" stroke="#bfead9" strokeWidth="4" />
        <rect x="62" y="132" width="24" height="42" rx="5" fill="#b4e8d1" />
        <rect x="98" y="112" width="24" height="62" rx="5" fill="#7fd6b1" />
        <rect x="134" y="122" width="24" height="52" rx="5" fill="#49bbfc" />
        <rect x="170" y="92" width="24" height="82" rx="5" fill="#4977fc" />
        <path
          d="m66 104 42-24 38 14 54-30"
          fill="none"
          stroke="#ffb648"
          strokeWidth="6"
          strokeLinecap="round"
          strokeLinejoin="round"
        />
        <circle cx="202" cy="63" r="8" fill="#ffb648" />
        <path d="M108 220h64m-32-22v22" stroke="#bfead9" strokeWidth="8" strokeLinecap="round" />
      </>
    ),
  },
];
