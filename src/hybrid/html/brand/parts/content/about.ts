/*
 * Holds the Chinese texts and the pictures for the two pages about the school. Each block is plain
 * data: the page hands it to showBlocks, which makes a section of it with one card for each point,
 * in the order of the array. The desktop page and the phone page import the same constants, so an
 * edit here changes both, except for the team, which only the phone page shows.
 */
import buildingConstruction from '~picture/building-construction'
import classicalBuilding from '~picture/classical-building'
import compass from '~picture/compass'
import graduationCap from '~picture/graduation-cap'
import handshake from '~picture/handshake'
import headphone from '~picture/headphone'
import openBook from '~picture/open-book'
import scroll from '~picture/scroll'
import shield from '~picture/shield'
import trophy from '~picture/trophy'
import womanTeacher from '~picture/woman-teacher'
import type { Block } from './types'

/**
 * Goes into the slots welcomeTitle and welcomeText by way of fillSlots, not into a block.
 */
export const welcome = { title: '走进筑岚网校', text: '您身边的建工培训专家' }

/**
 * The addresses of the silent loop behind the welcome text and of the whole film. Without an
 * address, the picture stays.
 */
export const videos = {
  loop: '',
  introduction: import.meta.env.VITE_DEMO ? '/demo/videos/brand/SD.mp4' : '',
}

/**
 * The desktop page glides to this block by the id 'introduction', which is the key under which it
 * is passed to showBlocks, so the two names have to change together.
 */
export const introduction: Block = {
  title: '学校简介',
  lead: '筑岚网校创办于 2012 年，从一间建造师面授教室起步。如今我们把多年积累的课程、题库和网校系统开放给同行，帮助更多机构办好职业教育。',
  points: [
    { title: '专注建工', text: '十余年只做职业考试培训', picture: buildingConstruction },
    { title: '自有教研', text: '课程与试题均由专职教师编写', picture: womanTeacher },
  ],
}

export const enterprise: Block = {
  title: '企业文化',
  lead: '把每一门课当作一项工程来做',
  points: [
    { title: '使命', text: '让一线从业者学有所成', picture: compass },
    { title: '愿景', text: '成为机构信赖的教学伙伴', picture: handshake },
    { title: '教学观', text: '讲得明白，练得扎实', picture: openBook },
    { title: '服务观', text: '有问必答，有始有终', picture: headphone },
  ],
}

/**
 * These points have no picture, so cardOf gives them the class 'step' instead of 'tile'. A new
 * year belongs before the last entry, which is about the future.
 */
export const timeline: Block = {
  title: '发展历程',
  lead: '一步一步，走到今天',
  points: [
    { title: '2012', text: '长沙岳麓校区开课' },
    { title: '2014', text: '成立教研中心' },
    { title: '2016', text: '网校与题库上线' },
    { title: '2018', text: '校区增至四个' },
    { title: '2020', text: '推出直播课堂与 APP' },
    { title: '2021', text: '向合作机构开放平台' },
    { title: '2022', text: '项目扩展至四大类' },
    { title: '未来', text: '与更多伙伴同行' },
  ],
}

export const qualifications: Block = {
  title: '资质荣誉',
  lead: '规范办学，值得托付',
  points: [
    { title: '办学许可', text: '民办学校办学许可', picture: classicalBuilding },
    { title: '软件著作权', text: '网校与题库系统自主研发', picture: scroll },
    { title: '信息安全', text: '通过信息系统安全测评', picture: shield },
    { title: '行业荣誉', text: '年度优秀职业培训机构', picture: trophy },
  ],
}

export const team: Block = {
  title: '教研团队',
  lead: '来自工程一线，也懂考试',
  points: [
    { title: '授课教师', text: '持证上岗，长期任教', picture: womanTeacher },
    { title: '学习顾问', text: '从报考陪伴到取证', picture: graduationCap },
  ],
}
