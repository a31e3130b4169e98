import DOMPurify from 'dompurify';
import { useMemo } from 'react';
import type { Page } from '#/stack';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import './RichTextPage.css';

/** Only text, lists, tables and pictures stay. Links lose their address, so they do nothing. */
const cleaned = (html: string) =>
  DOMPurify.sanitize(html, {
    ALLOWED_TAGS:
      'p div span br hr h1 h2 h3 h4 h5 h6 b strong i em u s sub sup a blockquote pre code ul ol li table caption thead tbody tfoot tr th td img'.split(
        ' ',
      ),
    ALLOWED_ATTR: ['style', 'src', 'alt', 'colspan', 'rowspan', 'start'],
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
  });

const RichTextPage: Page<{ title: string; html: string }> = ({ title, html }) => {
  const __html = useMemo(() => cleaned(html).trim(), [html]);
  return (
    <Screen title={title}>
      <div className="flex-1 overflow-y-auto bg-white">
        {/* biome-ignore lint/security/noDangerouslySetInnerHtml: the text is cleaned above */}
        {__html ? <article className="rich-text" dangerouslySetInnerHTML={{ __html }} /> : <Empty />}
      </div>
    </Screen>
  );
};
export default RichTextPage;
