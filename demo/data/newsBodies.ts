/*
 * Supplies article bodies as functions that build HTML from a finished title and memo. They share
 * the helpers for paragraphs and pictures and one fixed timetable. `newsOf` takes them in turn by
 * place, so adding or moving one changes the bodies of existing news.
 */
import { picture } from './pictures'

const paragraph = (text: string) => `<p style="line-height:1.8;margin:0 0 12px">${text}</p>`

/**
 * Its colours contain "#" and its attributes "=". The body that swaps these marks must drop each
 * "#" first, or it would delete the ones it has just put in for "=". After that, every "#" left
 * stands for "=", and the colours have lost theirs.
 */
const timetable = `<table border="1" cellspacing="0" cellpadding="8" style="width:100%;border-collapse:collapse;border-color:#ecf0f5"><tr style="background:#f4f6fa"><th>事项</th><th>时间</th><th>方式</th></tr><tr><td>网上报名</td><td>每日 9:00 至 17:00</td><td>考试中心官网</td></tr><tr><td>资格审核</td><td>提交后 3 个工作日</td><td>线上</td></tr><tr><td>打印准考证</td><td>考前一周</td><td>考试中心官网</td></tr></table>`

const drawing = (title: string) =>
  `<p><img src="${picture('cover', { title, tag: '资讯' })}" alt="${title}" style="width:100%"></p>`

/** Articles as editors write them: with tables, pictures, lists, colours and a stray script. */
export const newsBodies: ((title: string, memo: string) => string)[] = [
  (title, memo) =>
    paragraph(memo) +
    drawing(title) +
    paragraph('请考生按下表安排时间，<strong style="color:#2090fe">逾期不再补报</strong>。') +
    timetable +
    paragraph('如有疑问，可在工作时间联系客服，或查看<a href="/demo/pages/guide">报考指南</a>。'),
  (_title, memo) =>
    paragraph(memo) +
    '<ul><li>先通读教材，标出看不懂的地方</li><li>每天做五道题，错题当天重做</li><li>考前两周只看错题和框架图</li></ul>' +
    paragraph('电脑操作题会用到 C# 之外的常用软件，不必担心&#39;编程&#39;二字。'),
  // An old editor replaced every "=" by "#".
  (title, memo) =>
    (paragraph(memo) + drawing(title) + timetable).replaceAll('#', '').replaceAll('=', '#'),
  (_title, memo) =>
    `${paragraph(memo)}<script>document.title = '不该运行'</script><p onclick="alert(1)">本文由考试服务中心整理。</p>`,
]
