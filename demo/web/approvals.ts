import { html } from 'hono/html';

/** The approvals that wait for the user. The page fetches them with the token that it gets from the app. */
export const approvalList = html`
<h1>待我审批</h1>
<div id="list">正在读取…</div>
<script>
  (async () => {
    const { token, userInfo } = await vuda.call('getUserInfo');
    const reply = await fetch(
      document.documentElement.dataset.api + 'api/task-center/todo?userId=' + JSON.parse(userInfo)?.userDto.id,
      {
        method: 'POST',
        headers: { Authorization: token, 'Content-Type': 'application/json' },
        body: '{"maxResultCount":20,"skipCount":0}',
      },
    );
    const { items = [] } = await reply.json();
    list.replaceChildren(
      ...items.map(({ title, applicantName, instanceId, taskId, activityId }) => {
        const card = document.createElement('section');
        const link = document.createElement('a');
        const query = new URLSearchParams({ instanceId, id: taskId, noticeType: 0, activityId });
        link.href = '../approvalDetails/approvalDetails?' + query;
        link.textContent = title;
        card.append(link, document.createElement('br'), '申请人：' + applicantName);
        return card;
      }),
    );
    if (!items.length) list.textContent = '暂无待审批事项';
  })();
</script>`;

/** The form that begins an approval. */
export const approvalForm = (title: string) => html`
<h1>${title}</h1>
<section>
  <form onsubmit="event.preventDefault(); start()">
    <label>事由<textarea name="reason" rows="4" required></textarea></label>
    <label>金额（元）<input name="amount" type="number" min="0" step="0.01"></label>
    <button>提交申请</button>
  </form>
</section>
<script>
  async function start() {
    const query = new URLSearchParams(location.search);
    const kind = query.has('customerId') ? 'customer' : 'order';
    const id = query.get('customerId') ?? query.get('salesOrderId');
    if (id)
      await fetch(document.documentElement.dataset.api + 'api/' + kind + '/approval/start', {
        method: 'POST',
        headers: { Authorization: (await vuda.call('getUserInfo')).token, 'Content-Type': 'application/json' },
        body: JSON.stringify({ id }),
      });
    vuda.call('goBack');
  }
</script>`;

/** One approval. Below it stand what the page was opened with, and a button for everything that it can ask of the app. */
export const approvalDetails = (query: Record<string, string>) => html`
<h1>审批详情</h1>
<section>
  <table>
    <tr><th>流程</th><td id="flow">--</td></tr>
    <tr><th>申请人</th><td id="applicant">--</td></tr>
    <tr><th>提交时间</th><td id="time">--</td></tr>
    <tr><th>组织</th><td id="tenant">未获取</td></tr>
  </table>
  <button onclick="approve()">同意</button>
  <button class="plain" onclick="vuda.call('goBack')">返回</button>
</section>
<section>
  <h2>演示参数</h2>
  <table>
    ${Object.entries(query).map(([name, value]) => html`<tr><th>${name}</th><td>${value}</td></tr>`)}
    <tr><th>账号</th><td id="host">未获取</td></tr>
  </table>
  <button class="plain" onclick="ask('uploadImageAction', { fieldName: 'picture', type: 0 })">拍照</button>
  <button class="plain" onclick="ask('uploadImageAction', { fieldName: 'picture', type: 1 })">选择照片</button>
  <p id="uploaded"></p>
  <button class="plain" onclick="ask('handleFilePreview', { type: '0', fileName: 'sample-contract.pdf' })">下载附件</button>
  <button class="plain" onclick="ask('handleFilePreview', { type: '1', fileName: 'https://www.vuda.example/' })">打开网址</button>
  <button class="plain" onclick="ask('handleFilePreview', { type: '2', fileName: api + 'api/file/get-picture/sample-图纸.svg' })">预览图片</button>
  <a href="?from=details">下一页</a>
</section>
<script>
  const { api } = document.documentElement.dataset;
  const ask = (name, argument) => vuda.call(name, JSON.stringify(argument));
  window.emitUpLoadImageResult = ({ fieldName, blobName }) => (uploaded.textContent = fieldName + '：' + blobName);

  async function approve() {
    const { token } = await vuda.call('getUserInfo');
    const query = new URLSearchParams(location.search);
    const instanceId = query.get('instanceId');
    const kind = { sale: 'order', customer: 'customer' }[instanceId?.split('-')[1]];
    await fetch(api + (kind ? 'api/' + kind + '/approval/agree' : 'api/task-center/approve'), {
      method: 'POST',
      headers: { Authorization: token, 'Content-Type': 'application/json' },
      body: JSON.stringify(kind ? { instanceId } : { taskId: query.get('id') }),
    });
    vuda.call('goBack');
  }

  async function whose(token) {
    const reply = await fetch(api + 'api/identity/users/ex-user', { headers: { Authorization: token } });
    return reply.ok ? reply.json() : { userDto: { name: '令牌无效' } };
  }
  (async () => {
    const { hostToken } = await vuda.call('getHostToken');
    host.textContent = (await whose(hostToken)).userDto.name;
    const { token } = await vuda.call('getUserInfo');
    tenant.textContent = (await whose(token)).organizationDto?.organizationName ?? '无';
    const reply = await fetch(api + 'api/task-center/todo', {
      method: 'POST',
      headers: { Authorization: token, 'Content-Type': 'application/json' },
      body: '{"maxResultCount":100,"skipCount":0}',
    });
    const { items = [] } = reply.ok ? await reply.json() : {};
    const task = items.find(({ taskId }) => taskId === new URLSearchParams(location.search).get('id'));
    if (!task) return;
    flow.textContent = task.title;
    applicant.textContent = task.applicantName;
    time.textContent = task.starTime.slice(0, 16).replace('T', ' ');
  })();
</script>`;

/** The form of a new employee, opened from a scanned code. It has a button for each of its three results. */
export const induction = (query: Record<string, string>) => html`
<h1>入职登记表</h1>
<section>
  <p>邀请码：${query.qrCodeId}</p>
  <label>姓名<input name="name"></label>
  <label>紧急联系人<input name="contact"></label>
  <button onclick="end(1)">提交</button>
  <button class="plain" onclick="end(2, '邀请码已失效')">模拟：邀请码已失效</button>
  <button class="plain" onclick="end(401)">模拟：登录已失效</button>
</section>
<script>
  const end = (code, message) => vuda.call('handleScanInductionCode', JSON.stringify({ code, message }));
</script>`;
