/** What all pages of the site say about the school. */
export const site = {
  brand: '筑岚网校',
  title: '筑岚网校 - 职业教育网校平台与课程合作',
  homeTitle: '推广宣发首页',
  keywords: '网校平台,建工培训,题库,在线教育,机构合作',
  companyPhone: '400-000-2860',
  servicePhone: '0731-0000 2861',
  address: '湖南省长沙市岳麓区筑岚路 18 号教育大厦 9 层',
  campuses: '长沙岳麓校区 · 株洲天元校区 · 衡阳蒸湘校区 · 常德武陵校区',
  registration: '湘ICP备00000000号 · 湘公网安备00000000000000号',
  owner: '版权所有 © 筑岚教育科技有限公司',
}
